using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>Brings letters to characters, whether they play or sleep.</summary>
public sealed class Post
{
    static readonly TimeSpan s_kept = TimeSpan.FromDays(30);

    readonly GameServer m_server;

    public Post(GameServer server)
    {
        m_server = server;
        // Whoever had only lost his line doesn't ask for his letters again.
        server.Arrived += avatar =>
        {
            Missed missed = avatar.Character.Passing<Missed>();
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

    void Put(Holder to, Letter letter)
    {
        letter.Id = m_server.Accounts.NextId();
        letter.SendDate = m_server.Now.Ticks;
        if (letter.ExpireDate == 0)
            letter.ExpireDate = (m_server.Now + s_kept).Ticks;
        to.Of<LetterBox>().Letters.Add(letter);
    }

    void Tell(Character to, Letter letter)
    {
        if (m_server.PlayerOf(to) is { } player)
            player.Send(new sn_notice_new_mail { Box_type = letter.Box, Force_send_flag = true });
        else if (to.Passing<Missed>().Letters is var missed && !missed.Exists(other => other.Box == letter.Box))
            missed.Add(letter);
    }

    /// <summary>One new letter for each box of which somebody hasn't heard yet.</summary>
    sealed class Missed
    {
        public List<Letter> Letters { get; } = [];
    }
}
