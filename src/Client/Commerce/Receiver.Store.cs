/*
 * Hands the server's answer to a purchase confirmation, error or not, to StoreManager's
 * PurchaseResult.
 */
using ardo_msg_web;
using Ardo.Commerce;

namespace Ardo.Net;

// The server's word on purchases.
public sealed partial class Receiver
{
    void sa_purchase_confirm(sa_purchase_confirm answer) =>
        StoreManager.Instance.PurchaseResult(answer.Error, answer.Error_description, answer.Spd_meta_id);
}
