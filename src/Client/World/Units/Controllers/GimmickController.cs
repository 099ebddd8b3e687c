using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using gimmick_meta;

namespace Ardo.World;

/// <summary>Controls an object that a character can use, which takes some time: a plant, an ore vein, or a place where a boss is summoned.</summary>
public sealed class GimmickController : PropController
{
    const float FADE = 0.3f;
    const int FISH_RISE = 22310, COME_AND_SEE = 22311;

    public gimmick_data? p_GimmickMetaData { get; private set; }

    public ObjectStateType_e State { get; private set; }

    /// <summary>Whether the object can be used. The state Open means that it has been used.</summary>
    public bool IsActive => State == ObjectStateType_e.Close;

    /// <summary>Whether the object has been gathered and hasn't grown again yet.</summary>
    public bool IsGathered => !IsActive && p_GimmickMetaData?.Type is GimmickType_e.Sampling or GimmickType_e.Mining;

    public bool IsFishingSpot => p_GimmickMetaData?.Type is GimmickType_e.Fishing or GimmickType_e.SeaFishing;

    /// <summary>Whether the player has completed the quest for which the object is needed. The object then looks used to him.</summary>
    bool IsSettled => p_GimmickMetaData is { Quest_meta_condition: not 0 and var quest } && DataManager.Instance.Access<Quest>() is var book
        && (book.IsComplete(quest) || book.IsReward(quest));

    /// <summary>Whether the player has already used this object for an active quest that needs several of its kind.</summary>
    bool IsTouched => QuestHandler.GetStateInfoByUnitMetaId(p_UnitData.UnitMetaData.Meta_id)?.Touched.Contains(p_UnitData.InstantID) == true;

    /// <summary>Whether characters can't walk through the object. They can walk over plants and fishing spots, and through objects without a body.</summary>
    public override bool IsObstacle => p_GimmickMetaData is { Transparent: false, Type: not GimmickType_e.Sampling } && !IsFishingSpot;

    public override eControllerType GetControllerType() => eControllerType.GIMMICK;

    public override void Initialize(fade_in_info info)
    {
        base.Initialize(info);
        int id = p_UnitData.UnitMetaData.Unit_ex_meta_id;
        p_GimmickMetaData = MetaTable.Instance.Get<gimmick_data>(id);
        if (p_GimmickMetaData is not { } row) Debug.LogErrorFormat("{0} gimmick id is null!!", id);
        else ChangeState(p_UnitData[SyncVar.GIMMICK_OBJECT_STATE] is not 0 and var told ? (ObjectStateType_e)told : row.Default_state);
    }

    public override void playAni_OnLoadingComplete()
    {
        base.playAni_OnLoadingComplete();
        if (!IsActive || IsSettled || p_UnitState.CurrentState != UnitState.eSTATE.Spawn) PlayState();
    }

    public void ChangeState(ObjectStateType_e state)
    {
        if (state == State || p_GimmickMetaData is null) return;
        State = state;
        PlayState();
        if (IsActive) RunProcessor.Current?.Offer(this);
        if (!IsFishingSpot) return;
        MessageSender.Instance.GameUpdateMinimapGimmick(p_UnitData.InstantID, state);
        if (state != ObjectStateType_e.Open) return;
        InGameNoticeUI.ShowNotice(new()
        {
            NoticeType = InGameNoticeUI.eNOTICE_TYPE.MultiGame, Notice1 = LocalizeText.Translation(FISH_RISE), Notice2 = LocalizeText.Translation(COME_AND_SEE),
        });
    }

    /// <summary>Whether the player can use the object now, with the items that he has and for his active quests.</summary>
    public bool IsActiveGimmick()
    {
        if (p_UnitState.IsDead() || p_GimmickMetaData is not { Casting_time: >= 1 } row) return false;
        // In a war for a territory, only the other side's objects can be used.
        if (DataManager.Instance.Access<Data.World>().ZoneType == AreaType_e.TerritoryWar && UnitManager.Instance?.PC?.p_UnitData.IsEnemy(p_UnitData) != true)
            return false;
        if (row is { Item_meta_condition: not 0, Popup_type: not GimmickPopupType_e.SummonBoss }
            && ItemManager.GetItemTotalCount(row.Item_meta_condition) < 1) return false;
        if (IsTouched || (QuestHandler.GetStateInfoByUnitMetaId(p_UnitData.UnitMetaData.Meta_id) is { } step && step.Count >= step.ObjectCount)) return false;
        return row.Quest_meta_condition == 0 || DataManager.Instance.Access<Quest>().GetQuestInfo(row.Quest_meta_condition) is { StartQuest: true };
    }

    /// <summary>
    /// Whether there is a reason to use the object: it gives or takes an item, or a dungeon or quest needs it. Decoration such as a lantern has none, nor has
    /// an object whose quest is completed.
    /// </summary>
    public bool HasPurpose() => !IsSettled
        && (p_GimmickMetaData is not { Type: GimmickType_e.Find, Item_meta_condition: 0 } || p_UnitData.UnitMetaData.Reward_meta_id != 0
            || DataManager.Instance.Access<Dungeon>().IsAskedFor(p_UnitData.UnitMetaData.Meta_id)
            || QuestHandler.GetStateInfoByUnitMetaId(p_UnitData.UnitMetaData.Meta_id) is { } step && step.Count < step.ObjectCount);

    /// <summary>Lets the player's character use the object. If that would summon a boss, asks first.</summary>
    public void ActiveGimmick(UnitController activeUnit)
    {
        if (activeUnit is not PCController pc || p_GimmickMetaData is not { } row) return;
        if (row.Popup_type != GimmickPopupType_e.SummonBoss) Use();
        else if (IsActive) UIManager.Instance?.Open<BossSummonUI, BossSummonUI.Param>(eUI_TYPE.BossSummon, new(row.Meta_id, Use));

        void Use()
        {
            if (this.Live() is null || pc.Live() is null || !IsActive || !IsActiveGimmick() || pc.p_UnitState.IsGather()) return;
            pc.MoveStop(bForceStop: true);
            NetworkManager.Instance?.cn_casting_gimmick_start(p_UnitData.InstantID);
        }
    }

    /// <summary>
    /// Marks the object as used by the player. If the zone has enough objects of this kind for a quest, each of them counts only once for the quest.
    /// </summary>
    public void Touch()
    {
        int kind = p_UnitData.UnitMetaData.Meta_id;
        if (p_GimmickMetaData is { Type: GimmickType_e.Find } && QuestHandler.GetStateInfoByUnitMetaId(kind) is { Category: QuestCategory_e.Active } step
            && QuestHandler.QuestOf(step)?.IsAbleQuest == true && QuestHandler.CountOf(kind) >= step.ObjectCount) step.Touched.Add(p_UnitData.InstantID);
    }

    /// <summary>Lets a unit use the object. If it is the player, a progress bar is shown and his pet helps.</summary>
    public void Occupy(UnitController unit, float fSeconds)
    {
        if (p_GimmickMetaData is not { } row) return;
        unit.p_UnitState.GatherMode(row.Type, fSeconds, SpaceMath.Normalize((p_Transform.Position - unit.p_Transform.Position) with { Y = 0 }));
        if (unit is not PCController) return;
        PetHandler.Instance.HelpAt(this, fSeconds);
        // Guild wars show no progress bar, and quests of the category ActiveStack have one of their own.
        if (DataManager.Instance.Access<Data.World>().IsGuildWar) return;
        if (QuestHandler.GetStateInfoByUnitMetaId(p_UnitData.UnitMetaData.Meta_id) is { Category: QuestCategory_e.ActiveStack } aim)
            MessageSender.Instance.ActiveStackProgressBar(QuestHandler.QuestOf(aim)?.MetaId ?? 0, p_UnitData.UnitMetaData.Meta_id);
        else MessageSender.Instance.GameProgressBar(fSeconds, row.Casting_string ?? "");
    }

    void PlayState()
    {
        bool used = !IsActive || IsSettled || IsTouched;
        if ((used ? p_GimmickMetaData?.On_ani_meta_id : p_GimmickMetaData?.Off_ani_meta_id) is > 0 and int action)
            p_UnitAnimation.Play(action, bLoop: IsFishingSpot || (used && p_GimmickMetaData?.Quest_meta_condition != 0), FADE);
        // The ProbSwitch components of a new model find their unit only one frame later, so the parts are switched then.
        After(0, () => ShowParts(used));
    }

    /// <summary>Shows or hides the parts of the model that are named after a state.</summary>
    void ShowParts(bool used)
    {
        if (ingame.Live() is not { } model) return;
        foreach (Node part in model.Children)
            if (part.Name is nameof(ObjectStateType_e.Open) or nameof(ObjectStateType_e.Close))
                part.Active = used == (part.Name == nameof(ObjectStateType_e.Open));
    }
}
