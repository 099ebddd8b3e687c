using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>Sends mails to characters, online or offline.</summary>
public sealed class MailDelivery
{
    static readonly TimeSpan s_kept = TimeSpan.FromDays(30);

    /// <summary>Items that are mailed within this time after others aren't announced again.</summary>
    static readonly TimeSpan s_pause = TimeSpan.FromSeconds(10);

    readonly GameServer m_server;

    public MailDelivery(GameServer server)
    {
        m_server = server;
        // After a reconnect the client doesn't request the mails again, so it has to be notified of mails that have arrived in the meantime.
        server.Arrived += avatar =>
        {
            Missed missed = avatar.Character.Transient<Missed>();
            missed.Letters.ForEach(letter => Tell(avatar.Character, letter));
            missed.Letters.Clear();
        };
    }

    public void Send(Character to, Letter letter)
    {
        Put(to, letter);
        Tell(to, letter);
    }

    /// <summary>Sends a mail to an account. The first character that takes the attachments gets them.</summary>
    public void Send(Account to, Letter letter)
    {
        letter.Type = mail_type_e.account;
        // The client doesn't show when such a mail expires, so it never does.
        letter.ExpireDate = DateTime.MaxValue.Ticks;
        Put(to, letter);
        to.Characters.ForEach(character => Tell(character, letter));
    }

    /// <summary>
    /// Mails items that didn't fit into the inventory. They are added to earlier mails with such items, so that a player with a full inventory doesn't get one
    /// mail for each item. <paramref name="isReturn"/> says that the character had the items before.
    /// </summary>
    internal void SendRest(Character to, IEnumerable<Item> rest, bool isReturn)
    {
        Letter[] known = [.. to.Get<Inbox>().Letters.Where(letter => letter.SaysNothing && letter.IsReturn == isReturn
            && letter is { Type: mail_type_e.system, Rewards.Count: 0, IsRead: false } && letter.ExpireDate > m_server.Now.Ticks)];
        HashSet<Letter> joined = [];
        List<Item> left = [.. rest.Where(item => !Join(item, known, joined))];
        foreach (Letter letter in joined)
        {
            bool isNew = m_server.Now.Ticks - letter.SendDate > s_pause.Ticks;
            (letter.SendDate, letter.ExpireDate) = (m_server.Now.Ticks, (m_server.Now + s_kept).Ticks);
            Tell(to, letter, isNew);
        }
        foreach (Item[] some in left.Chunk(Letter.MaxItems))
            Send(to, new Letter { Items = [.. some], IsReturn = isReturn });
    }

    /// <summary>Adds an item to the stacks in these mails, or to the first mail with a free place. Returns false if all mails are full.</summary>
    bool Join(Item item, Letter[] known, HashSet<Letter> joined)
    {
        int size = m_server.Data.Find<item_meta.item_data>(item.MetaId)?.StackCount ?? 1;
        foreach (Letter letter in known)
        {
            if (size > 1 && letter.Items.Find(other => other.MetaId == item.MetaId && other.Count < size) is { } stack)
            {
                int added = Math.Min(size - stack.Count, item.Count);
                (stack.Count, item.Count) = (stack.Count + added, item.Count - added);
                joined.Add(letter);
                if (item.Count == 0)
                    return true;
            }
        }
        if (Array.Find(known, letter => letter.Items.Count < Letter.MaxItems) is not { } open)
            return false;
        open.Items.Add(item);
        joined.Add(open);
        return true;
    }

    void Put(SavedEntity to, Letter letter)
    {
        letter.Id = m_server.Accounts.NextId();
        letter.SendDate = m_server.Now.Ticks;
        if (letter.ExpireDate == 0)
            letter.ExpireDate = (m_server.Now + s_kept).Ticks;
        to.Get<Inbox>().Letters.Add(letter);
    }

    void Tell(Character to, Letter letter, bool isNew = true)
    {
        if (m_server.PlayerOf(to) is { } player)
            player.Send(new sn_notice_new_mail { Box_type = letter.Box, Force_send_flag = isNew });
        else if (to.Transient<Missed>().Letters is var missed && !missed.Exists(other => other.Box == letter.Box))
            missed.Add(letter);
    }

    /// <summary>New mails of which a disconnected character has to be notified after reconnecting. One mail for each mailbox is enough.</summary>
    sealed class Missed
    {
        public RollbackList<Letter> Letters { get; } = [];
    }
}
