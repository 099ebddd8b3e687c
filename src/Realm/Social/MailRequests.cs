using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>The players' letters: shows them, hands out what lies in them, and throws them away when they are empty or too old.</summary>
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
        // The last box stands for all of them.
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

    /// <summary>Each letter is taken whole or stays as it is: what finds no room in the bag may not come back as another letter.</summary>
    void Take(Player player, cq_mail_reward request)
    {
        HashSet<long> asked = [.. (request.Reward_mail_infos ?? []).Select(mail => mail.Mail_id)];
        List<Letter> letters = Letters(player, request.Box_type).FindAll(letter => asked.Contains(letter.Id) && !letter.IsRead);
        List<Letter> taken = [];
        // While a place loads there is nobody who could take anything.
        if (player.Avatar is null)
            letters.Clear();
        foreach (Letter letter in letters.Where(letter =>
            server.Inventory.HasRoomFor(player.Session!.Character!, letter.Items.Select(item => (item.MetaId, (long)item.Count)))))
        {
            Empty(player, letter);
            taken.Add(letter);
        }
        if (taken.Count == 0 && asked.Count > 0)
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
    }

    /// <summary>"Delete all" names every letter; those that still hold something stay.</summary>
    void Delete(Player player, cq_mail_delete request)
    {
        HashSet<long> asked = [.. request.Mail_id_list ?? []];
        List<Letter> done = Letters(player, request.Box_type).FindAll(letter => asked.Contains(letter.Id) && (letter.IsRead || letter.IsEmpty));
        Remove(player, done);
        player.Send(new sa_mail_delete { Box_type = request.Box_type, Mail_id_list = [.. done.Select(letter => letter.Id)] });
    }

    void Empty(Player player, Letter letter)
    {
        Character character = player.Session!.Character!;
        // A notice stays and goes on showing what it brought, so its things are given as others of their kind.
        foreach (Item item in letter.Items)
        {
            if (letter.IsReturn)
                server.Inventory.GiveBack(character, item);
            else
                server.Inventory.Give(character, letter.Box == mail_box_type_e.notice ? item.Copy(server.Accounts.NextId(), item.Count) : item);
        }
        Rewards.Give(player.Avatar!, letter.Rewards, server);
        letter.IsRead = true;
    }

    /// <summary>
    /// The character's own letters and those to its account. What is too old isn't shown, and is thrown away once the clock can't be ahead any more.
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
