using Ardo.Realm.Bots;

namespace Ardo.Realm.Guilds;

/// <summary>Sends mail to offline characters about decisions of their guild. Online players are notified directly instead.</summary>
public sealed class GuildMail(GameServer server) : IFeature
{
    /// <summary>Ids of the mail templates.</summary>
    public const int TakenIn = 10501, NotTaken = 10502, PutOut = 10503, Raised = 10504, Lowered = 10505, StoreRoom = 10506, Unclaimed = 10507,
        AllianceStore = 10508, Allied = 10509, NotAllied = 10510, Alone = 10511, Gift = 10512, NoMore = 10513, Parted = 10514, Spoils = 10515;

    internal void Write(Character to, int form, Guild guild) => Write(to, form, guild.Name);

    /// <param name="to">The recipient.</param>
    /// <param name="form">The id of the mail template.</param>
    /// <param name="about">The name of the guild or alliance.</param>
    internal void Write(Character to, int form, string about)
    {
        if (server.PlayerOf(to) is not null || BotCharacters.IsBot(to))
            return;
        // Replace an earlier mail of the same kind, so that repeated changes don't fill the mailbox.
        to.Get<Social.Inbox>().Letters.RemoveAll(old => old.FormId == form && old.Content == about);
        server.Mail.Send(to, new() { FormId = form, Content = about });
    }
}
