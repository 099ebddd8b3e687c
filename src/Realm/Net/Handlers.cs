namespace Ardo.Realm.Net;

/// <summary>What the realm does for each request, and how far a player must have come to ask it.</summary>
public sealed class Handlers
{
    /// <summary>So often in a second anybody may turn to others, whatever he wants of them.</summary>
    private const int MostCalls = 10;

    private readonly Dictionary<Id_e, (Stage Stage, Action<Player, byte[]> Run)> m_all = [];

    /// <summary>What puts something before another player.</summary>
    private readonly HashSet<Id_e> m_calls = [];

    /// <summary>Answers a request of somebody who has chosen his character.</summary>
    public void On<T>(Action<Player, T> run) where T : Record, new() => On(Stage.World, run);

    /// <summary>The same for what puts something before another player: an invitation, a wish, a sign. One limit holds for all of them.</summary>
    public void OnCall<T>(Action<Player, T> run) where T : Record, new()
    {
        m_calls.Add(MessageOf<T>.Id);
        On(run);
    }

    public void On<T>(Stage stage, Action<Player, T> run) where T : Record, new() => On(stage, MessageOf<T>.Id, run);

    /// <summary>For a request that travels under another's number.</summary>
    internal void On<T>(Stage stage, Id_e id, Action<Player, T> run) where T : Record, new() =>
        m_all.Add(id, (stage, (player, body) => run(player, Records.Read<T>(body))));

    /// <summary>False when nobody handles the request.</summary>
    public bool TryRun(Player player, Id_e id, byte[] body, DateTime now)
    {
        if (!m_all.TryGetValue(id, out (Stage Stage, Action<Player, byte[]> Run) handler))
            return false;
        if (Reached(player) < handler.Stage)
            player.Close();
        else if (!m_calls.Contains(id) || player.Calls.Allow(now, MostCalls))
            handler.Run(player, body);
        else if (Unhandled.FindAnswer(id) is { } answer)
            player.Refuse(answer, ResultCode_e.SOCIAL_SERVER_BUSY);
        return true;
    }

    private static Stage Reached(Player player) => player.Session is null ? Stage.Connected : player.Session.Character is null ? Stage.Lobby : Stage.World;
}
