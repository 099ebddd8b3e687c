using money_meta;

namespace Ardo.Costumes;

/// <summary>A page of the wardrobe: what stands at the right of the figure, and what the figure wears meanwhile.</summary>
public abstract class CostumeUI_Form : Component
{
    protected CostumeUI Window => field ??= Node.GetAbove<CostumeUI>()!;

    protected CostumeStage Stage => Window.m_stage;

    /// <summary>What is paid with here.</summary>
    public abstract IEnumerable<money_type_e> Money { get; }

    /// <summary>The player comes to the page.</summary>
    public virtual void Show() => Refresh();

    /// <summary>Something that it shows has changed.</summary>
    public abstract void Refresh();

    /// <summary>The player leaves it.</summary>
    public virtual void Hide()
    {
    }
}
