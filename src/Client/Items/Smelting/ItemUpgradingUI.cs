using Ardo.Data;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Items;

/// <summary>Shows an item and a growing bar while an upgrade is being prepared, then closes.</summary>
public class ItemUpgradingUI : UIBase2D, IUIParam<ItemUpgradingUI.ItemUpgradingParam>
{
    public ItemSlotUI m_ItemSlotUI = null!;
    public Bar m_pbProgress = null!;

    /// <summary>Seconds that the bar takes to fill.</summary>
    public float m_fDuration = 2.5f;

    public readonly record struct ItemUpgradingParam(long ItemDbId, int ItemMetaId, int Grade, int Level, int Transcend);

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemUpgrading;

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void Set(ItemUpgradingParam param)
    {
        m_ItemSlotUI.Node.Active = true;
        bool known = ItemManager.GetElement(param.ItemDbId, out Item.Element item);
        m_ItemSlotUI.Set(param.ItemMetaId, (ItemGrade_e)param.Grade, param.Transcend, known ? item.Count : 0, known ? item.LinkDbId : 0);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        Tween.Run(this, 0, 1, m_fDuration, part => m_pbProgress.Value = part, SelfClose, EaseType.linear);
    }
}
