namespace Ardo.Content;

/// <summary>The dance floor. The lanterns at each dancer's spot move to the music and show his result of a round.</summary>
public sealed class FunkyFunkyFloor : Component
{
    const string IDLE = "idle01", HIT = "hit", MISS = "miss";

    /// <summary>Playback speed of the idle animation, which has 100 beats per minute at speed 1.</summary>
    const float PACE = 1.2f;

    public List<Node> m_listSpots = [];

    public void Show(Vector3 place, bool hit)
    {
        if (m_listSpots.MinBy(spot => Vector3.DistanceSquared(spot.Position, place))?.GetBelow<ClipPlayer>() is not { } player) return;
        player.Play(hit ? HIT : MISS);
        player.PlayQueued(IDLE);
    }

    /// <summary>Starts all idle animations at the same time, so that they match the music.</summary>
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
