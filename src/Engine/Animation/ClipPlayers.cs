namespace Ardo.Engine;

/// <summary>Lets all clips go on, after routines and tweens.</summary>
sealed class ClipPlayers : EngineSystem
{
    readonly SteadyList<ClipPlayer> _players = new();

    public override int Order => 10;

    public void Add(ClipPlayer player) => _players.Add(player);

    public void Remove(ClipPlayer player) => _players.Remove(player);

    public override void Run(Phase phase)
    {
        if (phase != Phase.Routines)
            return;
        foreach (var player in _players)
            player.Advance(Clock.Delta);
    }
}
