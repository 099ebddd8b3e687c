namespace Ardo.Content;

/// <summary>The plates on which everybody dances. Their lanterns nod with the music, and tell how a round went.</summary>
public sealed class FunkyFunkyFloor : Component
{
    const string IDLE = "idle01", HIT = "hit", MISS = "miss";

    /// <summary>They nod a hundred times a minute by themselves.</summary>
    const float PACE = 1.2f;

    public List<Node> m_listSpots = [];

    public void Show(Vector3 place, bool hit)
    {
        if (m_listSpots.MinBy(spot => Vector3.DistanceSquared(spot.Position, place))?.GetBelow<ClipPlayer>() is not { } player) return;
        player.Play(hit ? HIT : MISS);
        player.PlayQueued(IDLE);
    }

    /// <summary>On the first beat of a bar, so that all keep time with what is heard.</summary>
    public void Begin()
    {
        foreach (Node spot in m_listSpots)
        {
            if (spot.GetBelow<ClipPlayer>() is not { } player) continue;
            player[IDLE]?.Speed = PACE;
            player.Play(IDLE);
        }
    }
}
