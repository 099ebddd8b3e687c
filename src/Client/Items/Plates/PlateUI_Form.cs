using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>A page of the window of plates: what its list offers, and what is made of a press.</summary>
public abstract class PlateUI_Form : Component
{
    const int OTHER_PLACE = 78447;

    protected PlateUI Window => field ??= Node.GetAbove<PlateUI>()!;

    protected static string Text(int id, params object[] args) => LocalizeText.Translation(id, args);

    /// <summary>Shows how things stand now.</summary>
    public abstract void Show();

    /// <summary>Forgets what was chosen.</summary>
    public virtual void Clear()
    {
    }

    /// <summary>Whether the list shows this plate; what is worn has its own switch.</summary>
    public virtual bool Shows(Item.Element plate) => Window.AllView || PlateValues.WornAt(plate.AbilityMeta.Equip_type).DbId != plate.DbId;

    public virtual void Mark(SlotCell cell, Item.Element plate)
    {
        cell.m_slot.SetEquipped(PlateValues.WornAt(plate.AbilityMeta.Equip_type).DbId == plate.DbId);
        cell.m_slot.SetSelect(plate.DbId == Window.Selected);
        cell.SetBlock(IsBlocked(plate));
    }

    public virtual void Press(Item.Element plate)
    {
        if (IsBlocked(plate)) InGameNoticeUI.ShowFeedbackMessage(Text(OTHER_PLACE));
        else Window.Select(plate.DbId == Window.Selected ? 0 : plate.DbId);
    }

    /// <summary>It doesn't fit where the player is looking.</summary>
    protected virtual bool IsBlocked(Item.Element plate) => false;
}
