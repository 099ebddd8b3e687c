using Ardo.Data;
using Ardo.Ui;
using buff_meta;

namespace Ardo.World;

/// <summary>What a warm place gives today, step by step.</summary>
public sealed class HotSpotBuffInfoUI : UIBase2D, IUIParam<UIEmptyParam>
{
    public Label m_lbName = null!;
    public RowPool<HotSpotBuffInfoItem.Step> m_SpaBuffInfo = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.HotSpotInfo;

    public void Set(UIEmptyParam param)
    {
        buff_data? buff = MetaTable.Instance.Get<buff_data>(HotSpotManager.Instance.BuffMetaId);
        m_lbName.Text = buff?.BuffName ?? "";
        IReadOnlyList<int> steps = HotSpotManager.Steps;
        m_SpaBuffInfo.Fill((buff?.Level_data_list ?? []).Take(steps.Count).Select((_, i) => new HotSpotBuffInfoItem.Step(buff!, i + 1, steps[i])));
        m_SpaBuffInfo.Choose(step => step.Level == HotSpotManager.Instance.GetHotSpotTimeStepInfo().Step);
    }
}
