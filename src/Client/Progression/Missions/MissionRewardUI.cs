using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using mission_meta;

namespace Ardo.Progression;

/// <summary>Shows the stat that a mission has increased, and the total that the player has from missions.</summary>
public sealed class MissionRewardUI : UIBase2D, IUIParam<MissionRewardUI.MissionRewardParam>
{
    const int TOTAL = 85511;

    public Label m_lbStat = null!, m_lbValue = null!, m_lbTotal = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MissionReward;

    public void Set(MissionRewardParam param)
    {
        StatLine gain = new(param.eStat, "", param.nValue);
        (m_lbStat.Text, m_lbValue.Text) = (gain.Title, "+" + gain.Text);
        m_lbTotal.Text = LocalizeText.Translation(TOTAL, new StatLine(param.eStat, "", GetTotal(param.eStat)).Text);
    }

    /// <summary>Returns by how much the mission for this stat has increased it so far. If there are several, the first one counts.</summary>
    static int GetTotal(StatType_e stat)
    {
        DataManager.Instance.Access<Quest>().GetTryMissionListByType(QuestType_e.Mission, out List<Quest.StepQuestElement> missions);
        return missions.Select(mission => (Row: MetaTable.Instance.Get<mission_data>(mission.MetaId), mission.Step))
            .FirstOrDefault(mission => mission.Row?.Reward_status_type == (int)stat) is ({ } row, var step)
            ? row.Steps?.ElementAtOrDefault(step)?.Reward_status_value_accumulate ?? 0 : 0;
    }

    public readonly record struct MissionRewardParam(int nMetaId, StatType_e eStat, int nValue);
}
