using Ardo.Data;
using Ardo.Ui;
using buff_meta;

namespace Ardo.World;

/// <summary>Lists the steps of the hot spot's buff for today, and those of the pool's buff.</summary>
public sealed class HotSpotBuffInfoUI : UIBase2D, IUIParam<UIEmptyParam>
{
    public Label m_lbName = null!, m_lbBathName = null!;
    public RowPool<HotSpotBuffInfoItem.Step> m_SpaBuffInfo = null!, m_ItemBuffInfo = null!;

    static TimeStepInfo? Stay => HotSpotManager.Instance.GetHotSpotTimeStepInfo();

    static TimeStepInfo? Bath => HotSpotManager.Instance.GetBathSpaTimeStepInfo();

    public override eUI_TYPE GetUIType() => eUI_TYPE.HotSpotInfo;

    /// <summary>Updates the window while it is open, because the player may reach further steps.</summary>
    public override void Initialize() => Watch(static () => (Stay?.BuffMetaId, Stay?.Step, Bath?.BuffMetaId, Bath?.Step), _ => Set(default), skipFirst: true);

    public void Set(UIEmptyParam param)
    {
        Show(Stay, m_lbName, m_SpaBuffInfo);
        Show(Bath, m_lbBathName, m_ItemBuffInfo);
    }

    static void Show(TimeStepInfo? stay, Label name, RowPool<HotSpotBuffInfoItem.Step> steps)
    {
        buff_data? buff = MetaTable.Instance.Get<buff_data>(stay?.BuffMetaId ?? 0);
        name.Text = buff?.BuffName ?? "";
        int count = Math.Min(buff?.Level_data_list?.Count ?? 0, stay?.ListStepMin.Count ?? 0);
        steps.Fill(Enumerable.Range(0, count).Select(i => new HotSpotBuffInfoItem.Step(buff!, i + 1, stay!.ListStepMin[i], IsLast: i == count - 1)));
        steps.Choose(step => step.Level == stay?.Step);
    }
}
