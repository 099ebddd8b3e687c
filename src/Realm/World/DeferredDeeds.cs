namespace Ardo.Realm.World;

/// <summary>What somebody has done counts also when he is on his way just then, or his line is broken: it is counted as soon as he arrives.</summary>
public sealed class DeferredDeeds(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers) => server.Arrived += avatar =>
    {
        // After all others have greeted him: his errands have to be open again.
        if (avatar.Character.Get<DeferredDeedState>().Deeds.Count > 0)
            server.Post(() => Count(avatar));
    };

    internal void Keep(Character character, QuestCategory_e deed, int id, int count)
    {
        if (!Ardo.Realm.Bots.BotCharacters.IsBot(character))
            character.Get<DeferredDeedState>().Deeds.Add((deed, id, count));
    }

    void Count(Avatar avatar)
    {
        if (avatar.Player.Avatar != avatar)
            return;
        List<(QuestCategory_e Kind, int Id, int Count)> deeds = avatar.Character.Get<DeferredDeedState>().Deeds;
        foreach ((QuestCategory_e kind, int id, int count) in deeds.ToArray())
            server.ReportDeed(avatar, kind, id, count);
        deeds.Clear();
    }

    /// <summary>What a character has done and nobody has counted yet.</summary>
    [StoredAs("Uncounted")]
    public sealed class DeferredDeedState
    {
        public List<(QuestCategory_e Kind, int Id, int Count)> Deeds { get; set; } = [];
    }
}
