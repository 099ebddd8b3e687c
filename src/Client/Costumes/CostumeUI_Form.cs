using money_meta;

namespace Ardo.Costumes;

/// <summary>Base of the pages in the costume window.</summary>
public abstract class CostumeUI_Form : Component
{
    protected CostumeUI Window => field ??= Node.GetAbove<CostumeUI>()!;

    protected CostumeStage Stage => Window.m_stage;

    /// <summary>The currencies that the page uses.</summary>
    public abstract IEnumerable<money_type_e> Money { get; }

    /// <summary>Called when the player opens the page.</summary>
    public virtual void Show() => Refresh();

    /// <summary>Called when the displayed data has changed.</summary>
    public abstract void Refresh();

    /// <summary>Called when the player leaves the page.</summary>
    public virtual void Hide()
    {
    }
}
