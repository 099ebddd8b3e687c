namespace Ardo.Realm.Net;

/// <summary>What the realm does for each request, and how far a player must have come to ask it.</summary>
public sealed class RequestHandlers
{
    /// <summary>So often in a second anybody may turn to others, whatever he wants of them.</summary>
    const int MostCalls = 10;

    readonly Dictionary<Id_e, Handler> m_all = [];

    enum Limit
    {
        /// <summary>It counts as soon as others hear of it.</summary>
        Heard,

        /// <summary>It counts always.</summary>
        Call,

        /// <summary>It counts as soon as others hear of it, with a limit above all that a game sends.</summary>
        Often,
    }

    /// <summary>
    /// Answers a request of somebody who has chosen his character. What others hear of has a limit, one for all requests together, which nobody reaches who
    /// plays; what he asks for himself has none.
    /// </summary>
    public void On<T>(Action<Player, T> run) where T : Record, new() => On(Stage.World, run);

    /// <summary>
    /// The same for what puts something before another player, perhaps later: an invitation, a wish, a sign. It counts also when nobody hears of it yet.
    /// </summary>
    public void OnContact<T>(Action<Player, T> run) where T : Record, new() => Add(Stage.World, MessageOf<T>.Id, run, Limit.Call);

    /// <summary>
    /// The same for what a game says again and again while its player walks, fights or plays. Its feature judges how often that can be; the limit only keeps
    /// the games of others from being flooded.
    /// </summary>
    public void OnUnlimited<T>(Action<Player, T> run) where T : Record, new() => Add(Stage.World, MessageOf<T>.Id, run, Limit.Often);

    public void On<T>(Stage stage, Action<Player, T> run) where T : Record, new() => On(stage, MessageOf<T>.Id, run);

    /// <summary>For a request that travels under another's number.</summary>
    internal void On<T>(Stage stage, Id_e id, Action<Player, T> run) where T : Record, new() => Add(stage, id, run, Limit.Heard);

    void Add<T>(Stage stage, Id_e id, Action<Player, T> run, Limit limit) where T : Record, new() =>
        m_all.Add(id, new(stage, limit, (player, body) => run(player, Records.Read<T>(body))));

    public bool Takes(Id_e id) => m_all.ContainsKey(id);

    /// <summary>
    /// False when nobody handles the request. Only strangers lose their line by one that isn't theirs to ask: who is logged in may just have left the world.
    /// </summary>
    public bool TryRun(Player player, Id_e id, byte[] body, DateTime now)
    {
        if (!m_all.TryGetValue(id, out Handler? handler))
            return false;
        if (Reached(player) < handler.Stage)
        {
            if (player.Session is null)
                player.Close();
            else if (UnhandledRequests.FindAnswer(id) is { } late)
                player.Refuse(late, ResultCode_e.IS_NOT_ZONE);
        }
        else if (HeardOf(player, handler)?.Allow(id, now) ?? player.Contacts.Allow(now, MostCalls))
        {
            handler.Run(player, body);
            if (player.IsHeardByOthers)
                HeardOf(player, handler)?.Count(id);
        }
        else if (UnhandledRequests.FindAnswer(id) is { } answer)
            player.Refuse(answer, ResultCode_e.SOCIAL_SERVER_BUSY);
        return true;
    }

    /// <summary>The limit under which a request falls when others hear of it; null for one that counts always.</summary>
    static BroadcastLimit? HeardOf(Player player, Handler handler) => handler.Limit switch
    {
        Limit.Heard => player.Heard,
        Limit.Often => player.HeardOften,
        _ => null,
    };

    static Stage Reached(Player player) => player.Session is null ? Stage.Connected : player.Session.Character is null ? Stage.Lobby : Stage.World;

    sealed record Handler(Stage Stage, Limit Limit, Action<Player, byte[]> Run);
}
