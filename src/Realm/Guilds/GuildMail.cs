namespace Ardo.Realm.Guilds;

/// <summary>Writes to people who aren't there what their guild has settled about them; whoever plays hears it at once.</summary>
public sealed class GuildMail(GameServer server) : IFeature
{
    /// <summary>The forms of its letters.</summary>
    public const int TakenIn = 10501, NotTaken = 10502, PutOut = 10503, Raised = 10504, Lowered = 10505, StoreRoom = 10506, Unclaimed = 10507,
        AllianceStore = 10508, Allied = 10509, NotAllied = 10510, Alone = 10511, Gift = 10512, NoMore = 10513, Parted = 10514, Spoils = 10515;

    public void Register(RequestHandlers handlers)
    {
        // Others have something to write.
    }

    internal void Write(Character to, int form, Guild guild) => Write(to, form, guild.Name);

    /// <param name="to">Who reads it.</param>
    /// <param name="form">What it says.</param>
    /// <param name="about">The guild or the alliance that it is about.</param>
    internal void Write(Character to, int form, string about)
    {
        if (server.PlayerOf(to) is not null || Ardo.Realm.Bots.BotCharacters.IsBot(to))
            return;
        // Whoever is raised and lowered all night finds one letter of each, not thousands.
        to.Get<Social.Inbox>().Letters.RemoveAll(old => old.FormId == form && old.Content == about);
        server.Mail.Send(to, new() { FormId = form, Content = about });
    }
}
