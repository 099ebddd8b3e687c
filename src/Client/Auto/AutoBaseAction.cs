using Ardo.World;

namespace Ardo.Auto;

/// <summary>A single action of automatic play, such as walking or fighting.</summary>
public abstract class AutoBaseAction
{
    public abstract eACTION Action { get; }

    /// <summary>The corners of the path that are still ahead.</summary>
    public IReadOnlyList<Vector3> Way => Walk.Way;

    protected WalkPath Walk { get; } = new();

    /// <summary>Runs the action for one frame. Returns false when the action has ended.</summary>
    public abstract bool Update(PCController pc);

    /// <summary>Cleans up when the action ends, whether it is complete or not.</summary>
    public virtual void Leave() => Walk.Leave();
}
