/*
 * Requests in Begin the lists that the social features start from, such as mail, friends and
 * invitations, while Renew only returns the chat drafts that still wait.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.World;
using ardo_msg_define;
using ardo_msg_mail;

namespace Ardo.Social;

sealed class SocialSync : FeatureSync
{
    const int LETTERS = 300;

    public override void Renew(NetworkManager network) => DataManager.Instance.Access<ChatDrafts>().ReturnAll();

    public override void Begin(NetworkManager network)
    {
        network.cq_npclike_list();
        network.cq_emoticon_list();
        network.cq_mail_list(mail_box_type_e.last, 0, LETTERS);
        network.cq_social_list(social_relationship._friend, "");
        network.cq_social_list(social_relationship.both_invitation, "");
    }
}
