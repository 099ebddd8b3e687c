/*
 * Shows the hot spot controls and a list of bath items that opens and closes through Toggle. Two
 * watches on HotSpotManager drive it: one shows the buttons and closes the list as the player
 * comes or goes, the other refills the list when he enters or leaves a pool. Tapping an item uses
 * it or tells the player why he can't.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.World;

/// <summary>Controls for a hot spot: to sit down, and to use items that give the pool a buff. A button opens the list of these items.</summary>
public sealed class InGameInfoHotSpotItem : Component, IHudPanel
{
    const int IN_THE_WATER_ALREADY = 22327, STEP_IN_FIRST = 22328;

    public HUDSitSlot m_sitSlot = null!;
    public Button m_btnSelect = null!;
    public Node m_sprEmpty = null!, m_sprClose = null!;
    public Node m_objEquipSlot = null!;
    public RowPool<InGameInfoSpaItem.ItemData> m_reuseGrid = null!;

    static HotSpotManager Spot => HotSpotManager.Instance;

    public bool Close()
    {
        // Read before closing, because the result tells whether there was an open list to close.
        bool open = m_objEquipSlot.ActiveInTree;
        CloseItemInven();
        return open;
    }

    protected override void OnCreated()
    {
        CloseItemInven();
        Watch(() => Spot.IsEnterHotspot, inside =>
        {
            m_btnSelect.Node.Active = m_sitSlot.Node.Active = inside;
            CloseItemInven();
        });
        // Each row's data holds whether it is usable as of the filling, so a change of pool needs
        // a new filling.
        Watch(() => Spot.IsEnterSpa, _ => InitList(), skipFirst: true);
        m_reuseGrid.Pressed.Add(OnClickItem);
        Node.GetAbove<UIBase2D>()?.On<Message.GameToggleHotSpotSlot>(message => Toggle(message.bEnable));
    }

    [Bound]
    void onClickSelect() => Toggle(!m_objEquipSlot.Active);

    [Bound]
    void CloseItemInven() => Toggle(false);

    void Toggle(bool open)
    {
        (m_objEquipSlot.Active, m_sprEmpty.Active, m_sprClose.Active) = (open, !open, open);
        if (open) InitList();
    }

    void InitList() => m_reuseGrid.Fill(ItemManager.GetElementByType(ItemType_e.UseBath).Select(item => new InGameInfoSpaItem.ItemData(item, Spot.IsEnterSpa)));

    void OnClickItem(InGameInfoSpaItem.ItemData chosen)
    {
        // The position check counts a player who stands in a pool before the server's notice has
        // set IsEnterSpa.
        bool inside = Spot.IsEnterSpa || Spot.GetFindTrigger() != 0;
        if (inside && Spot.GetBathSpaTimeStepInfo() is null)
        {
            ItemManager.UseItem(chosen.itemElement);
            CloseItemInven();
        }
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(inside ? IN_THE_WATER_ALREADY : STEP_IN_FIRST));
    }
}
