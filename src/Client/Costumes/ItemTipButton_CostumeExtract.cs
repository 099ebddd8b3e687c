using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Costumes;

/// <summary>Shows the extracted stat of a costume slot when the player presses the slot for a moment.</summary>
public sealed class ItemTipButton_CostumeExtract : Component, IPress
{
    const float HOLD_SECONDS = 0.5f;

    Routine? m_hold;

    /// <summary>Whether the current or last touch was long enough to show the stat, so that it doesn't count as a click.</summary>
    public bool IsHeld { get; private set; }

    void IPress.OnPress(bool pressed)
    {
        m_hold?.Stop();
        if (!pressed) return;
        IsHeld = false;
        m_hold = After(HOLD_SECONDS, OnViewToolTip, realTime: true);
    }

    void OnViewToolTip()
    {
        if (Node.Get<CostumeSlot>() is not { } slot
            || DataManager.Instance.Access<Equip>().GetCostumeExtractionInfo(slot.m_eType) is not { } extracted
            || CostumeStats.LinesOf([extracted.Ability_meta_id]) is not [var stat, ..])
            return;
        IsHeld = true;
        UIManager.Instance?.Open<ItemTipUI, ItemTipUI.ItemTipBase>(
            eUI_TYPE.ItemToolTip, new ItemTipUI.StatTipParam(stat.Title, stat.Text) { Position = ItemTipButton.GetPoint() });
    }
}
