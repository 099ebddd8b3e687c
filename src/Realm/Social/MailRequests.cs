using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>Handles requests to list mails, to take their attachments and to delete them. Expired mails are removed.</summary>
public sealed class MailRequests(GameServer server) : IFeature
{
    const int MaxShown = 300;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_mail_list>(List);
        handlers.On<cq_mail_reward>(Take);
        handlers.On<cq_mail_delete>(Delete);
    }

    void List(Player player, cq_mail_list request)
    {
        // The last value of the enum stands for all mailboxes.
        foreach (mail_box_type_e box in request.Box_type == mail_box_type_e.last ? [mail_box_type_e.mail, mail_box_type_e.notice] : new[] { request.Box_type })
        {
            player.Send(new sa_mail_list
            {
                Box_type = box,
                Mail_info_list =
                [
                    .. Letters(player, box).OrderByDescending(letter => letter.SendDate)
                        .Skip(request.Start_index).Take(Math.Min(request.Count, MaxShown)).Select(MailInfoBuilder.Info),
                ],
            });
        }
    }

    /// <summary>
    /// Takes the attachments of mails. If the items of a mail don't all fit into the inventory, none are taken; otherwise the rest would come back as another
    /// mail. Only a mail with items that didn't fit into the inventory before can be taken in parts.
    /// </summary>
    void Take(Player player, cq_mail_reward request)
    {
        HashSet<long> asked = [.. (request.Reward_mail_infos ?? []).Select(mail => mail.Mail_id)];
        List<Letter> letters = Letters(player, request.Box_type).FindAll(letter => asked.Contains(letter.Id) && !letter.IsRead);
        List<Letter> taken = [];
        // While a zone is loading, the character has no avatar that could receive rewards.
        if (player.Avatar is null)
            letters.Clear();
        int parts = 0;
        foreach (Letter letter in letters)
        {
            if (HasRoomFor(player, letter.Items))
            {
                Empty(player, letter);
                taken.Add(letter);
            }
            else if (letter.SaysNothing)
                parts += TakeWhatFits(player, letter);
        }
        if (taken.Count == 0 && parts == 0 && asked.Count > 0)
        {
            player.Refuse<sa_mail_reward>(letters.Count > 0 ? ResultCode_e.ITEM_USE_RANDOMBOX_FULL_INVENTORY : ResultCode_e.MAIL_REWARD_FAIL);
            return;
        }
        if (request.Box_type == mail_box_type_e.mail)
            Remove(player, taken);
        player.Send(new sa_mail_reward
        {
            Box_type = request.Box_type,
            Reward_mail_infos = [.. taken.Select(letter => new reward_mail_info { Mail_id = letter.Id, Mail_type_code = letter.Type })],
        });
        // The client requests the mails again and shows what is left in them.
        if (parts > 0)
            player.Send(new sn_notice_new_mail { Box_type = request.Box_type });
    }

    /// <summary>Deletes mails. Mails with attachments are kept, since "Delete all" in the client sends the IDs of all mails.</summary>
    void Delete(Player player, cq_mail_delete request)
    {
        HashSet<long> asked = [.. request.Mail_id_list ?? []];
        List<Letter> done = Letters(player, request.Box_type).FindAll(letter => asked.Contains(letter.Id) && (letter.IsRead || letter.IsEmpty));
        Remove(player, done);
        player.Send(new sa_mail_delete { Box_type = request.Box_type, Mail_id_list = [.. done.Select(letter => letter.Id)] });
    }

    bool HasRoomFor(Player player, params IEnumerable<Item> items) =>
        server.Inventory.HasRoomFor(player.Session!.Character!, items.Select(item => (item.MetaId, (long)item.Count)));

    void Empty(Player player, Letter letter)
    {
        letter.IsRead = true;
        // An announcement isn't deleted and goes on showing its items, so the character gets copies of them.
        foreach (Item item in letter.Items)
            Give(player, letter, letter.Box == mail_box_type_e.notice ? item.Copy(server.Accounts.NextId(), item.Count) : item);
        Rewards.Give(player.Avatar!, letter.Rewards, server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Mail);
    }

    /// <summary>Takes the items that fit into the inventory and returns their number.</summary>
    int TakeWhatFits(Player player, Letter letter)
    {
        int taken = 0;
        foreach (Item item in letter.Items.ToArray())
        {
            if (!HasRoomFor(player, item))
                continue;
            letter.Items.Remove(item);
            Give(player, letter, item);
            taken++;
        }
        return taken;
    }

    void Give(Player player, Letter letter, Item item)
    {
        if (letter.IsReturn)
            server.Inventory.GiveBack(player.Session!.Character!, item);
        else
            server.Inventory.Give(player.Session!.Character!, item, ardo_msg_define.GetItemPlace_e.GetItemPlace_Mail);
    }

    /// <summary>
    /// Returns the mails of the character and of its account. Expired mails are never returned. They are deleted only when their date has certainly passed,
    /// since the computer's clock may be ahead.
    /// </summary>
    List<Letter> Letters(Player player, mail_box_type_e box)
    {
        List<Letter> all = [];
        foreach (Inbox letters in Boxes(player))
        {
            letters.Letters.RemoveAll(letter => letter.ExpireDate <= server.Clock.Reached.Ticks);
            all.AddRange(letters.Letters.Where(letter => letter.Box == box && letter.ExpireDate > server.Now.Ticks));
        }
        return all;
    }

    static void Remove(Player player, List<Letter> gone)
    {
        foreach (Inbox letters in Boxes(player))
            letters.Letters.RemoveAll(gone.Contains);
    }

    static Inbox[] Boxes(Player player) => [player.Session!.Character!.Get<Inbox>(), player.Account!.Get<Inbox>()];
}
