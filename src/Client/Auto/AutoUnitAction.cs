using Ardo.World;

namespace Ardo.Auto;

/// <summary>Keeps the one thing that the character does just now.</summary>
public sealed class AutoUnitAction
{
    AutoBaseAction? m_autoAction;

    /// <summary>The corners that the character still has to pass.</summary>
    public IReadOnlyList<Vector3> Way => m_autoAction?.Way ?? [];

    public bool IsAction(eACTION eAction) => eAction == (m_autoAction?.Action ?? eACTION.None);

    /// <summary>Nothing is done, or only a walk that anything may break off.</summary>
    public bool IsFree => m_autoAction is null or { Action: eACTION.Move or eACTION.Wait };

    public T? GetCurrentState<T>()
        where T : AutoBaseAction => m_autoAction as T;

    /// <summary>Ends the present one and begins another, or none.</summary>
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
