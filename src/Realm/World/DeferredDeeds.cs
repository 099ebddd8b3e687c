namespace Ardo.Realm.World;

/// <summary>Saves the actions of characters who are changing zones or disconnected, and counts them for quests as soon as the character arrives.</summary>
public sealed class DeferredDeeds(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers) => server.Arrived += avatar =>
    {
        // Posted, so that it runs after all other handlers of this event. They have to start the character's quests first.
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

    /// <summary>Actions of a character that haven't been counted yet.</summary>
    [StoredAs("Uncounted")]
    public sealed class DeferredDeedState
    {
        public List<(QuestCategory_e Kind, int Id, int Count)> Deeds { get; set; } = [];
    }
}
