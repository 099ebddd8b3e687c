using ardo_define;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Auto;

/// <summary>Shows what the character has gained during sleep mode.</summary>
public sealed class SleepModeItemUI : UIBase2D, IUIParam<SleepModeItemUI.SleepModeItemParam>
{
    /// <summary>Slots for experience, transcendence experience and gold, in this order.</summary>
    public List<GoodsSlot> m_GoodsList = [];

    public Grid m_GoodsGrid = null!;
    public RowPool<RewardItem.IRewardData> m_grid = null!;
    public Button m_btnConfirm = null!;
    public Node m_objNoItem = null!;

    public readonly record struct SleepModeItemParam(IReadOnlyList<ItemInfo> ItemList, long Exp, long TranscendExp, long Gold)
    {
        /// <summary>Whether there is anything to show. Gold can be negative, because automatic play may have spent some.</summary>
        public bool IsAny => ItemList.Count > 0 || Exp > 0 || TranscendExp > 0 || Gold > 0;
    }

    public sealed class GoodsSlot
    {
        public Node m_objSelf = null!;
        public Label m_lbAmount = null!;
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.SleepModeItem;

    public void Set(SleepModeItemParam param)
    {
        long[] amounts = [param.Exp, param.TranscendExp, param.Gold];
        for (int i = 0; i < m_GoodsList.Count; i++)
        {
            m_GoodsList[i].m_objSelf.Parent!.Active = amounts[i] != 0;
            m_GoodsList[i].m_lbAmount.Text = UiFormat.Number(amounts[i]);
        }
        m_GoodsGrid.Reposition();
        // Items that the character has used or sold meanwhile are left out.
        ItemInfo[] held = [.. param.ItemList.Where(item => ItemManager.GetElement(item.Item_db_id, out _))];
        m_objNoItem.Active = held.Length == 0;
        m_grid.Fill(held.GroupBy(item => item.Item_meta_id)
            .Select(kind => RewardItem.RewardItemData.GetRewardItemData(kind.Key, 1, kind.Sum(item => item.Item_count))));
    }
}
