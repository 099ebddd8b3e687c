namespace Ardo.Realm.Net;

/// <summary>What the realm does for each request, and how far a player must have come to ask it.</summary>
public sealed class Handlers
{
    private readonly Dictionary<Id_e, (Stage Stage, Action<Player, byte[]> Run)> m_all = [];

    /// <summary>Answers a request of somebody who has chosen his character.</summary>
    public void On<T>(Action<Player, T> run) where T : Record, new() => On(Stage.World, run);

    public void On<T>(Stage stage, Action<Player, T> run) where T : Record, new() => On(stage, MessageOf<T>.Id, run);

    /// <summary>For a request that travels under another's number.</summary>
    internal void On<T>(Stage stage, Id_e id, Action<Player, T> run) where T : Record, new() =>
        m_all.Add(id, (stage, (player, body) => run(player, Records.Read<T>(body))));

    /// <summary>False when nobody handles the request.</summary>
    public bool TryRun(Player player, Id_e id, byte[] body)
    {
        if (!m_all.TryGetValue(id, out (Stage Stage, Action<Player, byte[]> Run) handler))
            return false;
        if (Reached(player) >= handler.Stage)
            handler.Run(player, body);
        else
            player.Close();
        return true;
    }

    private static Stage Reached(Player player) => player.Session is null ? Stage.Connected : player.Session.Character is null ? Stage.Lobby : Stage.World;
}
