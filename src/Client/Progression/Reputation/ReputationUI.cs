using Ardo.Assets;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using quest_meta;
using reputation_meta;
using zone_meta;

namespace Ardo.Progression;

/// <summary>Shows the player's reputation in each town, and the quests that increase it.</summary>
public sealed class ReputationUI : UIBaseMenuCommon, IUIParam<UIEmptyParam>
{
    const int GRADE = 85700, MAX = 85701, COUNT = 57001;
    const string PLACES = "bundle/ui/texture/bg/", THINGS = ConfigData.IMAGE_ITEM_PATH;

    public RowPool<ReputationEpisode> m_Episodes = null!;
    public RowPool<reputation_data> m_Towns = null!;
    public TextureWidget m_texZone = null!, m_texGrade = null!;
    public Label m_lbZone = null!, m_lbGrade = null!, m_lbProgress = null!;
    public Bar m_bar = null!;
    public RowPool<quest_data> m_Quests = null!;

    static Quest Quests => DataManager.Instance.Access<Quest>();

    /// <summary>The towns that are available in this version.</summary>
    static reputation_data[] Shown => [.. MetaTable.Instance.All<reputation_data>().Where(town => ((Milestone)town.Milestone).IsReached())];

    public override eUI_TYPE GetUIType() => eUI_TYPE.Reputation;

    public override void Initialize()
    {
        On(m_Episodes.Chosen, episode => m_Towns.Fill(Shown.Where(town => town.Group_num == episode.Number)));
        On(m_Towns.Chosen, ShowTown);
    }

    /// <summary>Opens the window with the player's current town selected.</summary>
    public void Set(UIEmptyParam param)
    {
        // The name of a group is in the row of its last town.
        m_Episodes.Fill(Shown.GroupBy(town => town.Group_num)
            .Select(group => new ReputationEpisode(group.Key, LocalizeText.Translation(group.Last().Group_name_localkey))));
        int zone = DataManager.Instance.Access<Data.World>().ZoneMetaID;
        if ((Shown.LastOrDefault(town => town.Zone_meta_id == zone) ?? Shown.FirstOrDefault()) is not { } here) return;
        m_Episodes.Choose(episode => episode.Number == here.Group_num);
        m_Towns.Choose(town => town.Meta_id == here.Meta_id);
        ShowTown(here);
    }

    /// <summary>
    /// Returns the reputation grade, the current points, and the points at which the grade begins and ends. <c>Last</c> is true for the highest grade.
    /// </summary>
    public static (int Grade, int Value, int From, int To, bool Last) GetStand(reputation_data town, int grade, int value)
    {
        if (town.Benefit_list is not { Count: > 0 } grades) return default;
        if (grade >= grades.Count) (grade, value) = (grades.Count - 1, grades[^1].Repute_max);
        int to = grades[grade].Repute_max;
        return (grade, Math.Min(value, to), grade == 0 ? 0 : grades[grade - 1].Repute_max, to, grade == grades.Count - 1);
    }

    /// <summary>Returns a town's quests: first quests with a reward to take, then quests in progress, the most advanced first, then completed quests.</summary>
    public static IEnumerable<quest_data> Sort(reputation_data town)
    {
        ILookup<QuestProgressRow.eSTATE, quest_data> quests = (town.Quest_list ?? []).Select(MetaTable.Instance.Get<quest_data>).OfType<quest_data>()
            .ToLookup(QuestProgressRow.GetState);
        return [.. quests[QuestProgressRow.eSTATE.Rewardable], .. quests[QuestProgressRow.eSTATE.Progress].OrderByDescending(QuestProgressRow.GetRatio)
            .ThenBy(row => row.Meta_id),
            .. quests[QuestProgressRow.eSTATE.Complete]];
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        Repeat(1, OnRefresh);
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        m_Towns.Refresh();
        if (m_Towns.ChosenData is { } town) ShowTown(town);
    }

    void ShowTown(reputation_data town)
    {
        Quest.ReputationData? own = Quests.GetReputationInfo(town.Meta_id);
        (int grade, int value, int from, int to, bool last) = GetStand(town, own?.ReputeStep ?? 0, own?.ReputeValue ?? 0);
        m_lbZone.Text = MetaTable.Instance.Get<zone_data>(town.Zone_meta_id)?.ZoneName ?? "";
        m_texZone.Texture = RuntimeObjectManager.Instance?.Load<Texture>(PLACES + town.Zone_image);
        m_texGrade.Texture = RuntimeObjectManager.Instance?.Load<Texture>(THINGS + town.Benefit_list?.ElementAtOrDefault(grade)?.Benefit_image);
        m_lbGrade.Text = LocalizeText.Translation(GRADE, grade + 1);
        m_bar.Value = to == from ? 0 : Math.Min(1, (value - from) / (float)(to - from));
        m_lbProgress.Text = last ? LocalizeText.Translation(MAX) : LocalizeText.Translation(COUNT, value, to);
        m_Quests.Fill(Sort(town));
    }

    [Bound]
    void OnClickBenefit()
    {
        if (m_Towns.ChosenData is { } town)
            UIManager.Instance?.Open<ReputationBenefitInfoUI, ReputationBenefitInfoUI.BenefitParam>(
                eUI_TYPE.ReputationBenefit, new(town.Meta_id, Quests.GetReputationInfo(town.Meta_id)?.ReputeStep ?? 0));
    }
}
