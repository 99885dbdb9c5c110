import { publicEndpoint, refuse } from '../../kit/kit';

publicEndpoint('/common/ratings/add-rating', ({ body, customer }) => {
  const { rating, comment, actionType } = body;
  if (!Number.isInteger(rating) || Number(rating) < 1 || Number(rating) > 5) refuse(400, 400);
  return { rating, comment, actionType, msisdn: customer?.msisdn, createdTime: new Date().toISOString() };
});
