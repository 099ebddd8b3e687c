using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using loading_meta;
using quest_meta;

namespace Ardo.World;

/// <summary>The loading window for towns and fields. Its tips depend on the player's main quest.</summary>
public sealed class LoadingUI : LoadingBaseUI
{
    public Node? m_objLoadingImage, m_objLoadingModel, m_objTooltipModel;

    /// <summary>The parent node of the 3D scene.</summary>
    public Node? m_transModel;

    public Button? m_btnPrevModel, m_btnNextModel;
    public Label? m_lbTooltipModel;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Loading;

    public override void Initialize()
    {
        base.Initialize();
    }

    public override void Destroy()
    {
        // The 3D scene outlives the window.
        LoadingManager.Instance.AttachTo(null);
        base.Destroy();
    }

    protected override void OnOpen()
    {
        bool model = LoadingManager.Instance.IsShowPlayer;
        if (model) LoadingManager.Instance.AttachTo(m_transModel);
        if (model) (m_objTooltip, m_btnPrev, m_btnNext, m_lbTooltip) = (m_objTooltipModel, m_btnPrevModel, m_btnNextModel, m_lbTooltipModel);
        m_objLoadingImage?.Active = !model;
        m_objLoadingModel?.Active = model;
        base.OnOpen();
        // The rows for main quests don't name a place, because the player may be anywhere. So the zone's name is shown.
        if (m_loadingMeta?.Category is not { Length: > 0 }) m_lbCategory?.Text = DataManager.Instance.Access<Data.World>().ZoneMetaData?.ZoneName ?? "";
    }

    protected override void MakeLoadingTips() => MixTips();

    protected override loading_data? GetLoadingMeta()
    {
        // Dungeons of the type dark lair use this window, too, but have texts of their own.
        if (LoadingDungeonUI.GetRowOfRun() is { } lair)
        {
            m_listTips = lair.Tips_list ?? [];
            return lair;
        }
        int quest = GetQuest();
        loading_data? row = LoadingManager.Instance.IsShowPlayer
            ? LoadingLookups.First(ConditionType_e.ZONE_MOVE, _ => true)
            : LoadingLookups.First(ConditionType_e.ENTER_FIELD, row => row.MainQuest_list?.Contains(quest) == true);
        if (row is null) Debug.LogError($"No row of the kind ENTER_FIELD names the quest {quest}");
        m_listTips = (row?.ConditionType == ConditionType_e.ZONE_MOVE ? GetLoadingTipsFromQuestId(quest) : null) ?? row?.Tips_list ?? [];
        return row;
    }

    public static List<tip_data>? GetLoadingTipsFromQuestId(int mainQuestMetaId) =>
        LoadingLookups.First(ConditionType_e.ENTER_FIELD, row => row.Tips_list is not null && row.MainQuest_list?.Contains(mainQuestMetaId) == true)?.Tips_list;

    /// <summary>Returns the player's main quest, or a previous main quest if the current one can't be played yet.</summary>
    static int GetQuest()
    {
        int quest = DataManager.Instance.Access<Data.World>().ZoneMetaData?.Prologue == true ? 0 : LoadingManager.GetMainQuestMetaId();
        if (quest < 1 || (MetaTable.Instance.Get<quest_data>(quest) is { } row && !ArdoEx.CheckLastQuest(row))) return quest;
        foreach ((int id, quest_data before) in MetaTable.Instance.GetContainerIter<quest_data>())
            if (before.Type == QuestType_e.Main && before.Quest_meta_next == quest) quest = id;
        return quest;
    }
}
