using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>Brings letters to characters, whether they play or sleep.</summary>
public sealed class Post(GameServer server)
{
    private static readonly TimeSpan s_kept = TimeSpan.FromDays(30);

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

    private void Put(Holder to, Letter letter)
    {
        letter.Id = server.Accounts.NextId();
        letter.SendDate = server.Now.Ticks;
        if (letter.ExpireDate == 0)
            letter.ExpireDate = (server.Now + s_kept).Ticks;
        to.Of<LetterBox>().Letters.Add(letter);
    }

    private void Tell(Character to, Letter letter) =>
        server.PlayerOf(to)?.Send(new sn_notice_new_mail { Box_type = letter.Box, Force_send_flag = true });
}
