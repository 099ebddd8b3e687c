namespace Ardo.Engine;

/// <summary>Advances all clip players once a frame, after routines and tweens.</summary>
sealed class ClipPlayers : EngineSystem
{
    readonly SnapshotList<ClipPlayer> m_players = new();

    public override int Order => 10;

    public void Add(ClipPlayer player) => m_players.Add(player);

    public void Remove(ClipPlayer player) => m_players.Remove(player);

    public override void Run(Phase phase)
    {
        if (phase != Phase.Routines)
            return;
        foreach (var player in m_players)
            player.Advance(Clock.Delta);
    }
}
