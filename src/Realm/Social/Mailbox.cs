using Ardo.Realm.Net;
using ardo_msg;
using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>The players' letters. Nobody writes any yet, so both boxes are empty.</summary>
public sealed class Mailbox : IFeature
{
    public void Register(Handlers handlers) => handlers.On<cq_mail_list>(Stage.World, Id_e.cq_mail_list, (player, request) =>
    {
        // The last box stands for all of them.
        foreach (mail_box_type_e box in request.Box_type == mail_box_type_e.last ? [mail_box_type_e.mail, mail_box_type_e.notice] : new[] { request.Box_type })
            player.Send(Id_e.sa_mail_list, new sa_mail_list { Box_type = box, Mail_info_list = [] });
    });
}
