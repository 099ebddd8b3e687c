/*
 * Fills the details panel from a JournalEntry and carries out its buttons. SetQuestData stores the
 * entry with its table row and then draws everything from them; the button handlers later act on
 * the same two fields. StartProblem decides whether the quest is barred, and its text is used for
 * the labels as well as for the disabled button. PlaceOf supplies the place name, the map and the
 * goal of the walk, so these agree. The entry is a snapshot, so SetQuestData has to be called with
 * a new one when the quest's state changes.
 */
using Ardo.Assets;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;
using result_code;
using unit_meta;
using zone_meta;
using static Ardo.Quests.QuestJournalUI;

namespace Ardo.Quests;

/// <summary>The journal's details of the selected quest: quest giver, objectives, map and rewards.</summary>
public sealed class QuestJournalInfo : Component
{
    /// <summary>
    /// Ids of localized texts; the text for a missing party comes from ResultCode_e instead.
    /// </summary>
    const int FIRST = 52571, FIRST_PART = 52575, FROM_LEVEL = 21819, END_ONE = 52600, GO = 77003, TAKE = 77004, GET = 72109, DONE = 52568, GIVE_UP = 52594,
        GIVE_UP_DAILY = 52627, ON_THE_WAY = 77026, BY_HAND = 52609, NOT_YET = 77028, ANYWHERE = 900975039;
    const string FACE_PATH = "bundle/ui/texture/npc_simple/";

    /// <summary>The visible part of the zone's map, as a share of its width and height.</summary>
    const float PART_X = 0.6f, PART_Y = 0.43f;

    /// <summary>Says that the quest can't be started yet, or that automatic play doesn't follow it.</summary>
    public Label m_lbState = null!;
    public Label m_lbLocation = null!, m_labelTitle = null!, m_labelSubName = null!, m_labelDesc = null!, m_labelNpc = null!, m_labelAccept = null!;
    /// <summary>
    /// The person to escort or protect, if there is one, stands above the objectives.
    /// </summary>
    public RowPool<QuestObjectiveLine> m_aims = null!;
    public RowPool<RewardItem.IRewardData> m_rewardItems = null!;
    public TextureWidget m_texNpc = null!, m_texMap = null!;
    public Node m_objNpc = null!, m_objName = null!, m_objReward = null!;

    /// <summary>Shown instead of the quest giver's picture if the quest has none.</summary>
    public Node m_objThing = null!;
    public Sprite m_sprThing = null!;
    public QuestLocalReward m_localReward = null!;
    public Sprite m_sprQuestIcon = null!;
    public Button m_btnAccept = null!, m_btnGiveUp = null!, m_btnStory = null!;

    /// <summary>
    /// Both are set together by SetQuestData. Until then m_row is null, which the handlers for
    /// accepting and giving up check.
    /// </summary>
    JournalEntry m_entry;
    quest_data? m_row;

    /// <summary>
    /// 0 until a quest has been shown, since headings never get into m_entry.
    /// </summary>
    public int QuestMetaId => m_entry.QuestMetaID;

    public void SetQuestData(JournalEntry entry)
    {
        // A heading or an unknown quest changes nothing: the panel keeps the quest shown before.
        // The fields must be set before the rest runs, because PlaceOf, ShowGiver and ShowButtons
        // read them.
        if (!entry.IsQuest || MetaTable.Instance.Get<quest_data>(entry.QuestMetaID) is not { } row) return;
        (m_entry, m_row) = (entry, row);
        m_labelTitle.Text = QuestTitles.Of(row);
        m_lbLocation.Text = PlaceOf(row).Zone is not 0 and var zone ? DataManager.Instance.Access<Data.World>().GetPlaceName(zone)
            : LocalizeText.Translation(ANYWHERE);
        // Null means that nothing bars the quest. Otherwise the reason replaces the summary, and
        // the quest giver's words are hidden.
        string? barred = StartProblem(row, entry);
        m_lbState.Text = barred is not null ? LocalizeText.Translation(NOT_YET) : row.Auto_play ? "" : LocalizeText.Translation(BY_HAND);
        m_labelSubName.Text = barred ?? entry.Description;
        m_labelDesc.Text = barred is not null || entry.Script.Length == 0 ? "" : $"“{entry.Script}”";
        // A quest whose reward is waiting can still have the state InProgress, so HasReward is
        // checked as well.
        bool done = entry.State == eQuestState.Complete || entry.HasReward;
        IEnumerable<QuestObjectiveLine> aims = QuestObjectiveLine.Of(row, done);
        m_aims.Fill(QuestObjectiveLine.CompanionOf(row, done) is { } companion ? aims.Prepend(companion) : aims);
        // The id 0 means that the quest has no basic reward.
        m_objReward.Active = row.Reward_meta_id_basic != 0;
        m_rewardItems.Fill(RewardItem.RewardTypeData.Of(row.Reward_meta_id_basic));
        m_localReward.SetLocalReward(row.Meta_id);
        ShowGiver();
        ShowPlace(row);
        ShowButtons(row, barred);
    }

    /// <summary>Returns the reason why the quest can't be started; null if nothing prevents it, or if it has been started already.</summary>
    static string? StartProblem(quest_data row, JournalEntry entry) => entry.State switch
    {
        eQuestState.Acceptable when row.Type == QuestType_e.DailyRandom && QuestManager.IsFull(row.Type) => LocalizeText.Translation(END_ONE),
        eQuestState.Acceptable when JournalList.IsPartyMissing(row) => LocalizeText.Translation((int)ResultCode_e.QUEST_PARTY_MEMBER_LACK),
        not eQuestState.Disable => null,
        _ when !QuestHandler.IsPriorQuest(row.Quest_meta_prior) => First(row),
        _ when DataManager.Instance.Player?.Level < row.Min_level => LocalizeText.Translation(FROM_LEVEL, row.Min_level),
        _ when !QuestAcceptTerms.AreMet(row) => QuestAcceptTerms.Describe(row),
        _ when JournalList.IsPartyMissing(row) => LocalizeText.Translation((int)ResultCode_e.QUEST_PARTY_MEMBER_LACK),
        _ => entry.Count,
    };

    /// <summary>
    /// Returns which quest has to be finished first. If a side quest depends on the main story, only the chapter is named, so as not to give the story away.
    /// </summary>
    static string First(quest_data row) => row.Type != QuestType_e.Main && QuestManager.ChapterOf(row.Quest_meta_prior) is { } chapter
        ? LocalizeText.Translation(FIRST_PART, QuestRewardBaseView.ChapterTitle(chapter.Chapter_name),
            QuestManager.Instance.GetQuestIndex(row.Quest_meta_prior))
        : LocalizeText.Translation(FIRST, MetaTable.Instance.Get<quest_data>(row.Quest_meta_prior)?.Meta_name ?? "");

    void ShowGiver()
    {
        // If the picture can't be loaded, the texture is null as well, and the symbol is shown as
        // for a quest without a picture.
        m_texNpc.Texture = m_entry.NpcImage.Length == 0 ? null : RuntimeObjectManager.Instance?.Load<Texture>(FACE_PATH + m_entry.NpcImage);
        m_objNpc.Active = m_objName.Active = m_texNpc.Texture is not null;
        m_objThing.Active = !m_objNpc.Active;
        m_sprThing.SpriteName = GameDataFunc.GetSymbolName(m_row!.Type, m_row.Objective_type1, m_row.Auto_play, m_row.Retry_type);
        // Without a unit the name is made from the picture's name: "old_smith" becomes "Old
        // Smith". The length check keeps an empty name or a double underscore from failing at
        // word[0].
        m_labelNpc.Text = MetaTable.Instance.Get<unit_data>(m_row!.Unit_meta_id)?.Meta_name
            ?? string.Join(' ', m_entry.NpcImage.Split('_').Select(word => word.Length == 0 ? "" : char.ToUpperInvariant(word[0]) + word[1..]));
    }

    /// <summary>Shows the part of the zone's map around the quest's position.</summary>
    void ShowPlace(quest_data row)
    {
        (int zone, Vector3? place) = PlaceOf(row);
        string picture = DataManager.Instance.Access<Data.World>().GetZoneInfoData(zone)?.Minimap_path ?? "";
        m_texMap.Texture = picture.Length == 0 ? null : RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_MAP_PATH + picture);
        m_texMap.Node.Active = m_texMap.Texture is not null;
        // The middle of the map, used as it is if the position or the projection is missing.
        // Otherwise ToMap, called for a map of size 1 by 1, adds the distance from the middle.
        Vector2 share = new(0.5f, 0.5f);
        m_sprQuestIcon.Node.Active = place is not null && MapProjection.Of(MetaTable.Instance.Get<zone_data>(zone), 1, 1) is not null;
        if (m_sprQuestIcon.Node.Active) share += MapProjection.Of(MetaTable.Instance.Get<zone_data>(zone), 1, 1)!.Value.ToMap(place!.Value);
        // Centres the visible part on the quest but keeps it within the map. For share.X = 0.9 the
        // corner would be 0.6 and is held at 0.4.
        Vector2 corner = new(Math.Clamp(share.X - (PART_X / 2), 0, 1 - PART_X), Math.Clamp(share.Y - (PART_Y / 2), 0, 1 - PART_Y));
        m_texMap.UvRect = new(corner.X, corner.Y, PART_X, PART_Y);
        // Converts the share to a distance from the middle of the widget. With share.X = 0.9 and
        // the corner at 0.4 this is 0.5 / 0.6 - 0.5, about a third of the width to the right. Away
        // from the edges it is 0.
        m_sprQuestIcon.Node.LocalPosition = new(((share.X - corner.X) / PART_X - 0.5f) * m_texMap.Width,
            ((share.Y - corner.Y) / PART_Y - 0.5f) * m_texMap.Height, 0);
    }

    /// <summary>Returns the quest's position. For NPC, local and event quests that aren't in progress, this is the position where they start.</summary>
    (int Zone, Vector3? Place) PlaceOf(quest_data row)
    {
        // Without a start zone the search goes on below: the current goal if the quest is started,
        // else the position from its row.
        if (m_entry.State != eQuestState.InProgress && row is { Type: QuestType_e.Npc or QuestType_e.Local or QuestType_e.Maribel, StartZone: not 0 })
            return (row.StartZone, new(row.StartPos_X, row.StartPos_Y, row.StartPos_Z));
        (int zone, Vector4 at) = DataManager.Instance.Access<Quest>().GetQuestInfo(row.Meta_id) is { StartQuest: true } quest
            ? (QuestManager.GoalZoneOf(quest), QuestManager.GoalOf(quest)) : (row.Zone_meta_id, QuestManager.GetQuestPosition(row));
        // A position of all zeros means that there is none, so no icon is drawn and OnAccept has
        // nowhere to walk to.
        return (zone, at == default ? null : at.AsVector3());
    }

    void ShowButtons(quest_data row, string? barred)
    {
        m_btnStory.Active = row.Type == QuestType_e.Main;
        // Once the reward is waiting, the quest can no longer be given up.
        m_btnGiveUp.Active = row.Type.IsErrand && m_entry is { State: eQuestState.InProgress, HasReward: false };
        // The order matters: a waiting reward is checked before the state Acceptable, and GO is
        // left for the rest.
        m_btnAccept.ShowAction(m_labelAccept, LocalizeText.Translation(m_entry.State switch
        {
            eQuestState.Complete => DONE,
            _ when m_entry.HasReward => GET,
            eQuestState.Acceptable when row.Type is QuestType_e.DailyRandom or QuestType_e.Maribel => TAKE,
            _ => GO,
        }));
        bool can = barred is null && m_entry.State is eQuestState.InProgress or eQuestState.Acceptable && row.Objective_type1 != QuestCategory_e.Impossible;
        bool follows = m_entry is { State: eQuestState.InProgress, HasReward: false } && AutoPlayManager.Instance.IsAutoQuest(row.Meta_id);
        // An empty reason leaves the button usable. If the quest can't be started and no reason is
        // known, the label serves as one, so a completed quest gives DONE.
        m_btnAccept.DisabledReason = follows ? LocalizeText.Translation(ON_THE_WAY) : can ? "" : barred is { Length: > 0 } ? barred : m_labelAccept.Text;
    }

    [Bound]
    void OnClickStoryView() => QuestManager.ShowStory(QuestMetaId);

    [Bound]
    void OnAccept()
    {
        if (m_row is not { } row) return;
        // These types are accepted straight from the journal, while others lead the player to the
        // quest.
        if (m_entry.State == eQuestState.Acceptable && row.Type is QuestType_e.DailyRandom or QuestType_e.Maribel)
        {
            // The first Maribel quest is fetched from its NPC if there is room for another; later
            // ones, or a full list, go through Accept. Daily quests are requested from the server.
            if (row is { Type: QuestType_e.Maribel, Quest_meta_prior: 0 } && !QuestManager.IsFull(row.Type)) GoToQuestNpc(row);
            else if (row.Type == QuestType_e.Maribel) AutoApproachController.Accept(row.Meta_id);
            else NetworkManager.Instance?.cq_start_quest_at_menu(0, row.Meta_id);
            return;
        }
        // Rewards of Maribel's quests are given by an NPC, to whom the character walks. Other rewards are presented once this window is closed.
        if (m_entry.HasReward && row.Type == QuestType_e.Maribel)
        {
            GoToQuestNpc(row);
            return;
        }
        // Closed before anything below starts. A started quest is then followed, an NPC quest not
        // yet started is played automatically, and for others the character walks to the position.
        // Without a position only the window closes.
        UIManager.Instance?.Close(eUI_TYPE.QuestJournal);
        if (m_entry.HasReward) AutoPlayManager.Instance.StopAuto(bSave: false);
        else if (DataManager.Instance.Access<Quest>().GetQuestInfo(row.Meta_id) is { StartQuest: true } quest) GameBoardQuest.OnSelectQuest(quest);
        else if (row.Type == QuestType_e.Npc) AutoPlayManager.Instance.PlayAuto(new NpcQuestControllerData(row.Meta_id), bForceStart: false);
        else if (PlaceOf(row) is { Place: { } goal } at) AutoPlayManager.Instance.PlayAuto(new MoveControllerData(goal, at.Zone), bForceStart: false);
    }

    /// <summary>
    /// Used both for fetching the first Maribel quest and for collecting the reward.
    /// </summary>
    static void GoToQuestNpc(quest_data row)
    {
        UIManager.Instance?.Close(eUI_TYPE.QuestJournal);
        AutoApproachController.GoToQuestNpc(row, eAPPROACH_TYPE.MaribelMove);
    }

    [Bound]
    void OnGiveUp()
    {
        // Only asks here; daily quests get a question of their own.
        if (m_row is { } row) QuestManager.AskToLeave(row, row.Type == QuestType_e.DailyRandom ? GIVE_UP_DAILY : GIVE_UP);
    }
}
