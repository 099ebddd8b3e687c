using Ardo.World;

namespace Ardo.Auto;

/// <summary>Holds the current action of the character.</summary>
public sealed class AutoUnitAction
{
    AutoBaseAction? m_autoAction;

    /// <summary>The corners of the path that are still ahead.</summary>
    public IReadOnlyList<Vector3> Way => m_autoAction?.Way ?? [];

    public bool IsAction(eACTION eAction) => eAction == (m_autoAction?.Action ?? eACTION.None);

    /// <summary>Whether there is no action, or only a walk that may be interrupted.</summary>
    public bool IsFree => m_autoAction is null or { Action: eACTION.Move or eACTION.Wait };

    public T? GetCurrentState<T>()
        where T : AutoBaseAction => m_autoAction as T;

    /// <summary>Ends the current action and starts another one, or none.</summary>
    public void ChangeAction(AutoBaseAction? action)
    {
        AutoBaseAction? before = m_autoAction;
        m_autoAction = action;
        before?.Leave();
    }

    public void Update(PCController pc)
    {
        if (m_autoAction is { } action && !action.Update(pc) && m_autoAction == action) ChangeAction(null);
    }
}
