namespace Ardo.Realm.Guilds;

/// <summary>Writes to people who aren't there what their guild has settled about them; whoever plays hears it at once.</summary>
public sealed class GuildPost(GameServer server) : IFeature
{
    /// <summary>The forms of its letters.</summary>
    public const int TakenIn = 10501, NotTaken = 10502, PutOut = 10503, Raised = 10504, Lowered = 10505, StoreRoom = 10506, Unclaimed = 10507,
        AllianceStore = 10508;

    public void Register(Handlers handlers)
    {
        // Others have something to write.
    }

    internal void Write(Character to, int form, Guild guild)
    {
        if (server.PlayerOf(to) is not null || Social.Neighbours.Is(to))
            return;
        // Whoever is raised and lowered all night finds one letter of each, not thousands.
        to.Of<Social.LetterBox>().Letters.RemoveAll(old => old.FormId == form && old.Content == guild.Name);
        server.Mail.Send(to, new() { FormId = form, Content = guild.Name });
    }
}
