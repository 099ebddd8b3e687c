/*
 * Fills a small window with the floor name and description from its Param. The OK button closes
 * the window first and then runs the caller's callback, so whatever the callback opens comes after
 * this window's closing; a null callback is skipped.
 */
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>Shows the note with hints about a boss of the dark lair.</summary>
public sealed class DungeonUI_DarklairPopup : UIBase2D, IUIParam<DungeonUI_DarklairPopup.Param>
{
    public Label m_lblDesc = null!, m_lblFloorName = null!;

    Action? m_closedAction;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DarklairFloorInfoPopup;

    public void Set(Param param) => (m_lblFloorName.Text, m_lblDesc.Text, m_closedAction) = (param.floorName, param.desc, param.closedAction);

    [Bound]
    void OnClick_OK()
    {
        SelfClose();
        m_closedAction?.Invoke();
    }

    public readonly record struct Param(string floorName, string desc, Action? closedAction);
}
