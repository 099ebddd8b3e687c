using Ardo.World;

namespace Ardo.Auto;

/// <summary>One thing that the character does by itself until it is done, or something else is better.</summary>
public abstract class AutoBaseAction
{
    public abstract eACTION Action { get; }

    /// <summary>The corners that it still has to pass.</summary>
    public IReadOnlyList<Vector3> Way => Walk.Way;

    protected WalkPath Walk { get; } = new();

    /// <summary>One frame; false when it is over.</summary>
    public abstract bool Update(PCController pc);

    /// <summary>It ends, however far it has come.</summary>
    public virtual void Leave() => Walk.Leave();
}
