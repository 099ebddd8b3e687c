using ardo_msg_inventory;

namespace Ardo.Net;

// Plates that were made of others.
public sealed partial class Receiver
{
    void sa_plate_compose(sa_plate_compose answer) => MessageSender.Instance.PlateComposeResult(answer.Item_meta_id);
}
