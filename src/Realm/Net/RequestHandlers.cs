namespace Ardo.Realm.Net;

/// <summary>Holds the handler of each request, and the stage that a player must have reached to send it.</summary>
public sealed class RequestHandlers
{
    /// <summary>How many requests that contact other players a player may send in a second.</summary>
    const int MaxContactsPerSecond = 10;

    readonly Dictionary<Id_e, Handler> m_all = [];

    enum Limit
    {
        /// <summary>The request counts towards the limit once requests of its kind have caused messages to other players.</summary>
        Heard,

        /// <summary>The request always counts towards the limit.</summary>
        Call,

        /// <summary>Like <see cref="Heard"/>, but with a higher limit for requests that the client sends all the time.</summary>
        Often,
    }

    /// <summary>
    /// Handles a request of a player in the world. All requests that cause messages to other players share one limit, which is never reached in normal play;
    /// other requests have no limit.
    /// </summary>
    public void On<T>(Action<Player, T> run) where T : Record, new() => On(Stage.World, run);

    /// <summary>
    /// Handles a request that contacts another player, at once or later, such as an invitation. The request always counts towards the player's limit, even if
    /// it has caused no message yet.
    /// </summary>
    public void OnContact<T>(Action<Player, T> run) where T : Record, new() => Add(Stage.World, MessageOf<T>.Id, run, Limit.Call);

    /// <summary>
    /// Handles a request that the client sends all the time, such as movement or hits. The feature itself has to check how often the request may come; the
    /// limit here only protects the other clients from being flooded.
    /// </summary>
    public void OnUnlimited<T>(Action<Player, T> run) where T : Record, new() => Add(Stage.World, MessageOf<T>.Id, run, Limit.Often);

    public void On<T>(Stage stage, Action<Player, T> run) where T : Record, new() => On(stage, MessageOf<T>.Id, run);

    /// <summary>Handles a record that is sent under the ID of another message.</summary>
    internal void On<T>(Stage stage, Id_e id, Action<Player, T> run) where T : Record, new() => Add(stage, id, run, Limit.Heard);

    void Add<T>(Stage stage, Id_e id, Action<Player, T> run, Limit limit) where T : Record, new() =>
        m_all.Add(id, new(stage, limit, (player, body) => run(player, Records.Read<T>(body))));

    public bool Takes(Id_e id) => m_all.ContainsKey(id);

    /// <summary>
    /// Runs the handler of a request. Returns false if there is none. If the player isn't in the stage that the request needs, it isn't run: without a login
    /// the connection is closed; with a login it is only refused, since the player may just have left the world.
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
        else if (HeardOf(player, handler)?.Allow(id, now) ?? player.Contacts.Allow(now, MaxContactsPerSecond))
        {
            bool isBetweenZones = player.Avatar is null && handler.Stage == Stage.World;
            handler.Run(player, body);
            if (player.HasBroadcast)
                HeardOf(player, handler)?.Count(id);
            // Handlers that need the character in its zone do nothing then, but the client waits for an answer.
            if (isBetweenZones && !player.HasMessages && UnhandledRequests.FindAnswer(id) is { } unsaid)
                player.Refuse(unsaid, ResultCode_e.IS_NOT_ZONE);
        }
        else if (UnhandledRequests.FindAnswer(id) is { } answer)
            player.Refuse(answer, ResultCode_e.SOCIAL_SERVER_BUSY);
        return true;
    }

    /// <summary>
    /// Returns the limit for requests of this type that have caused messages to other players before. Null for <see cref="Limit.Call"/>, which has a limit of
    /// its own.
    /// </summary>
    static BroadcastLimit? HeardOf(Player player, Handler handler) => handler.Limit switch
    {
        Limit.Heard => player.BroadcastLimit,
        Limit.Often => player.FrequentBroadcastLimit,
        _ => null,
    };

    static Stage Reached(Player player) => player.Session is null ? Stage.Connected : player.Session.Character is null ? Stage.Lobby : Stage.World;

    sealed record Handler(Stage Stage, Limit Limit, Action<Player, byte[]> Run);
}
