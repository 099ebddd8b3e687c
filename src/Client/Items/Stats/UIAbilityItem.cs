/*
 * Shows one stat by passing its labels to Stat, which fills them from the type and the value. The
 * owning block keeps a pool of these lines, hides them all, and makes the needed ones visible
 * again through Set or SetCompare.
 */
using ardo_define;
using Ardo.Data;

namespace Ardo.Items;

/// <summary>Shows a stat in a block, optionally with the value to compare it with.</summary>
public class UIAbilityItem : Component
{
    public Label m_lbName = null!;
    public Label m_lbValue = null!;
    public Label? m_lbCompare;
    public Sprite? m_sprCompare;

    static Stat Names => DataManager.Instance.Access<Stat>();

    /// <summary>Hides the line and returns its height.</summary>
    public virtual int Initialize()
    {
        Hide();
        return GetHeight();
    }

    public virtual void Hide() => Node.Active = false;

    public virtual void Set(StatType_e statType, int statValue)
    {
        Node.Active = true;
        Names.SetStatStringToLabel(statType, statValue, GetNameLabel(), GetValueLabel());
    }

    public virtual void SetCompare(StatType_e statType, int statValue, int statValueCompare)
    {
        Node.Active = true;
        Names.SetStatStringToLabelCompare(
            statType, statValue, statValueCompare, GetNameLabel(), GetValueLabel(), m_lbCompare, m_sprCompare);
    }

    public virtual Label GetNameLabel() => m_lbName;

    public virtual Label GetValueLabel() => m_lbValue;

    /// <summary>
    /// Measures m_lbName directly, so overriding GetNameLabel does not change the height by which
    /// the block spaces its lines.
    /// </summary>
    public int GetHeight() => m_lbName.Height;
}
