using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>Brings letters to characters, whether they play or sleep.</summary>
public sealed class MailDelivery
{
    static readonly TimeSpan s_kept = TimeSpan.FromDays(30);

    readonly GameServer m_server;

    public MailDelivery(GameServer server)
    {
        m_server = server;
        // Whoever had only lost his line doesn't ask for his letters again.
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

    /// <summary>To all characters of an account: the first one that takes it has it.</summary>
    public void Send(Account to, Letter letter)
    {
        letter.Type = mail_type_e.account;
        Put(to, letter);
        to.Characters.ForEach(character => Tell(character, letter));
    }

    /// <summary>
    /// Sends what found no room in the bag. It joins what did before: whoever hunts on with a full bag has a few letters, not one for each find.
    /// </summary>
    /// <param name="to">Whose it is.</param>
    /// <param name="rest">The things; they lie in no bag.</param>
    /// <param name="isReturn">Whether they were his before.</param>
    internal void SendRest(Character to, IEnumerable<Item> rest, bool isReturn)
    {
        Letter[] known = [.. to.Get<Inbox>().Letters.Where(letter => letter.SaysNothing && letter.IsReturn == isReturn
            && letter is { Type: mail_type_e.system, Rewards.Count: 0 } && letter.ExpireDate > m_server.Now.Ticks)];
        HashSet<Letter> joined = [];
        List<Item> left = [.. rest.Where(item => !Join(item, known, joined))];
        foreach (Letter letter in joined)
        {
            (letter.SendDate, letter.ExpireDate) = (m_server.Now.Ticks, (m_server.Now + s_kept).Ticks);
            Tell(to, letter, isNew: false);
        }
        foreach (Item[] some in left.Chunk(Letter.MaxItems))
            Send(to, new Letter { Items = [.. some], IsReturn = isReturn });
    }

    /// <summary>Lays a thing onto others of its kind, or into the first letter that has a place left; false when all are full.</summary>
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

    /// <summary>One new letter for each box of which somebody hasn't heard yet.</summary>
    sealed class Missed
    {
        public RollbackList<Letter> Letters { get; } = [];
    }
}
