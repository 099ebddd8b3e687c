using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using hotspot_meta;

namespace Ardo.World;

/// <summary>The warm place in which the player stays, and for how long.</summary>
public sealed class HotSpotManager : Singleton<HotSpotManager>
{
    const int CAME = 51866, LEFT = 51896;

    hotspot_data? m_pHotSpotMetaData;
    long m_lEnterHotSpotTime;

    public bool IsEnterHotspot => m_pHotSpotMetaData is not null;

    /// <summary>Seconds at which each step is reached.</summary>
    public static IReadOnlyList<int> Steps => [.. ConfigManager.Instance.config.hotspot.list.Select(step => step.stay_time_sec)];

    /// <summary>What this place gives today; 0 for nothing.</summary>
    public int BuffMetaId => HotSpots.BuffOf(m_pHotSpotMetaData, TimeManager.Instance.GetCurrentTime(true).AddHours(-ConfigManager.Instance.config.reset_hour).DayOfWeek, DataManager.Instance.Player?.JobType ?? 0);

    public int GetHotSpotStayTime() => (int)((TimeManager.ServerTicks - m_lEnterHotSpotTime) / TimeSpan.TicksPerSecond);

    /// <summary>The step that is reached, and the share of the way to the next one; whole at the last.</summary>
    public (int Step, float Value) GetHotSpotTimeStepInfo()
    {
        IReadOnlyList<int> steps = Steps;
        int stay = GetHotSpotStayTime(), step = HotSpots.StepAt(steps, stay), before = step == 0 ? 0 : steps[step - 1];
        return (step, step >= steps.Count ? 1 : (stay - before) / (float)Math.Max(1, steps[step] - before));
    }

    public void EnterHotspot(int nHotSpotMetaId)
    {
        (m_pHotSpotMetaData, m_lEnterHotSpotTime) = (MetaTable.Instance.Get<hotspot_data>(nHotSpotMetaId), TimeManager.ServerTicks);
        if (IsEnterHotspot) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CAME));
    }

    public void LeaveHotSpot()
    {
        if (IsEnterHotspot) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LEFT));
        Release();
    }

    /// <summary>The player goes elsewhere.</summary>
    public void Release() => m_pHotSpotMetaData = null;
}
