/*
 * Mirrors the two mail boxes of a random player and compares them with the inboxes of the
 * character and its account. Begin asks for the mails, Take replaces a box with each list and then
 * applies the rewards taken and the deletions, and a notice of new mail leads to a fresh request.
 * The deeds work on boxes that hold something, while Announce puts a new notice into the game
 * directly.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_msg;
using ardo_msg_mail;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The mails of the character and its account.</summary>
sealed class MailScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// Shown is the number of mails a list request asks for. AtOnce limits the mails in one
    /// request, unless Some takes the whole box.
    /// </summary>
    const int Shown = 300, AtOnce = 3;

    /// <summary>
    /// Both boxes exist from the start, since Take looks them up by type and a missing key would
    /// throw.
    /// </summary>
    readonly Dictionary<mail_box_type_e, List<mail_info>> m_boxes = new() { [mail_box_type_e.mail] = [], [mail_box_type_e.notice] = [] };

    /// <summary>
    /// With both boxes filled the weights are 4 + 1 for each and 1 for Announce, 11 together; with
    /// both empty only Announce is left.
    /// </summary>
    public override IEnumerable<Deed> Deeds => m_boxes.Where(box => box.Value.Count > 0).SelectMany(DeedsWith).Append(new(1, Announce));

    /// <summary>Lets a notice with a gift arrive. Unlike other mails, it stays when the gift was taken.</summary>
    Record? Announce()
    {
        Play.Holdings.Note(Id_e.sn_items_add);
        Play.Game.Do(() => Play.Game.Mail.Send(Player.Character, new Letter
        {
            Type = mail_type_e.notice,
            Items = [new() { Id = Play.Game.Accounts.NextId(), MetaId = Play.Game.Data.Config.revive.NormalReviveItemID, Count = 2 }],
            Rewards = [new(ardo_define.RewardType_e.diamond, 10)],
        }));
        // The letter has already been sent through the game, so there is no request for the player
        // to send.
        return null;
    }

    public override void Begin() => Player.Send(new cq_mail_list { Box_type = mail_box_type_e.last, Count = Shown });

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_mail_list list:
                // Filed under the box type that the answer carries, as Begin doesn't ask for one
                // of the two boxes by name. A null list becomes an empty one because the deeds and
                // Compare read it without a check.
                m_boxes[list.Box_type] = list.Mail_info_list ?? [];
                break;
            case sn_notice_new_mail notice:
                Player.Send(new cq_mail_list { Box_type = notice.Box_type, Count = Shown });
                break;
            case sa_mail_reward answer:
                HashSet<long> taken = [.. answer.Reward_mail_infos.Select(mail => mail.Mail_id)];
                // Taking the reward removes a mail from the mail box, but in the other box it
                // stays and is only marked as read.
                if (answer.Box_type == mail_box_type_e.mail)
                    m_boxes[answer.Box_type].RemoveAll(mail => taken.Contains(mail.Mail_id));
                else
                    m_boxes[answer.Box_type].FindAll(mail => taken.Contains(mail.Mail_id)).ForEach(mail => mail.Read_flag = true);
                break;
            case sa_mail_delete answer:
                m_boxes[answer.Box_type].RemoveAll(mail => answer.Mail_id_list.Contains(mail.Mail_id));
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        // Read once, so that both sides drop expired mails by the same moment, and it doesn't
        // matter when either side really deletes them.
        long now = Play.Game.Now.Ticks;
        return
        [
            new("mails", Fact.Set(m_boxes.Values.SelectMany(box => box).Where(mail => mail.Expire_date > now)
                    .Select(mail => (mail.Mail_id, mail.Items.Sum(item => (long)item.Item_count), mail.Read_flag))),
                Fact.Set(character.Get<Inbox>().Letters.Concat(character.Account!.Get<Inbox>().Letters).Where(letter => letter.ExpireDate > now)
                    .Select(letter => (letter.Id, letter.Items.Sum(item => (long)item.Count), letter.IsRead)))),
        ];
    }

    IEnumerable<Deed> DeedsWith(KeyValuePair<mail_box_type_e, List<mail_info>> box) =>
    [
        new(4, () => new cq_mail_reward
        {
            Box_type = box.Key,
            Reward_mail_infos = [.. Some(box.Value).Select(mail => new reward_mail_info { Mail_id = mail.Mail_id, Mail_type_code = mail.Mail_type_code })],
        }),
        new(1, () => new cq_mail_delete { Box_type = box.Key, Mail_id_list = [.. Some(box.Value).Select(mail => mail.Mail_id)] }),
    ];

    /// <summary>
    /// One time in five the whole box, otherwise its first one to three mails: Next excludes its
    /// upper bound, hence the + 1. Take copes with a box that holds fewer.
    /// </summary>
    IEnumerable<mail_info> Some(List<mail_info> mails) => Log.OneIn(5) ? mails : mails.Take(Log.Random.Next(1, AtOnce + 1));
}
