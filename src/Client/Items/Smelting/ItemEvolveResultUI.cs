using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Items;

/// <summary>Shows equipment that has evolved, with its stats, its old and its new grade.</summary>
public sealed class ItemEvolveResultUI : UIBase2D, IUIParam<ItemEvolveResultUI.Param>, IUIParam<ItemEvolveResultUI.ItemEvolveResultParam>
{
    /// <summary>Seconds during which the item is shown as it was before.</summary>
    const float START_DELAY = 3;

    /// <summary>Everything but the background.</summary>
    public Node m_obRoot = null!;

    public ItemCardUI m_card = null!;
    public Label m_lbBefore = null!, m_lbAfter = null!;
    public RowPool<StatLine> m_Stat = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemEvolveResult;

    public void Set(Param param)
    {
        if (Fill(param.lItemDbID, param.nPrevGrade)) Reveal();
    }

    /// <summary>Shows the item as it was before, and then the result.</summary>
    public void Set(ItemEvolveResultParam param)
    {
        if (!Fill(param.ItemDbId, param.PrevGrade)) return;
        m_obRoot.Active = false;
        UIManager.Instance?.Open<ItemUpgradingUI, ItemUpgradingUI.ItemUpgradingParam>(
            eUI_TYPE.ItemUpgrading2, new(param.ItemDbId, param.PrevMetaId, param.PrevGrade, param.PrevLevel, param.PrevTranscend));
        After(START_DELAY, Reveal);
    }

    bool Fill(long id, int gradeBefore)
    {
        if (!ItemManager.GetElement(id, out Item.Element item))
        {
            SelfClose();
            return false;
        }
        m_card.Set(item);
        m_Stat.Fill(StatLine.Of(item));
        PlateValues.ShowGrade(m_lbBefore, (ItemGrade_e)gradeBefore);
        PlateValues.ShowGrade(m_lbAfter, (ItemGrade_e)item.Grade);
        return true;
    }

    void Reveal()
    {
        m_obRoot.Active = true;
        SoundManager.Instance?.PlayShotUI(SoundManager.eSOUND_TYPE_UI.ItemGradeUp);
    }

    public readonly record struct Param(long lItemDbID, int nPrevGrade);

    /// <summary>The evolved item, and what it was before.</summary>
    public readonly record struct ItemEvolveResultParam(long ItemDbId, int PrevMetaId, int PrevGrade, int PrevLevel, int PrevTranscend);
}
