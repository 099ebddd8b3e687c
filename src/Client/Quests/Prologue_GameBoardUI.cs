using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_quest;
using unit_meta;

namespace Ardo.Quests;

/// <summary>Shows the objectives of the prologue, and a button to skip it.</summary>
public sealed class Prologue_GameBoardUI : UIBase2D
{
    const int SKIP = 77153, SKIP_TEXT = 77154, ENDS_SCENE = 7000557;

    /// <summary>Distance in metres below which no arrow is needed, because the goal itself is visible.</summary>
    const float NEAR = 6;

    public Label m_lbTitle = null!, m_lbContents = null!;
    public Node m_objText = null!;

    /// <summary>An arrow towards a goal that is off screen.</summary>
    public Sprite m_sprWay = null!;

    /// <summary>Contains the button that skips the prologue.</summary>
    public Panel m_skip = null!;

    readonly MessageSubscriptions m_messages = new();

    Vector3? m_vGoal;

    /// <summary>Whether the server has sent a text, which then replaces the quest's own.</summary>
    bool m_bTold;

    /// <summary>The player's view and its height, to which the camera returns after the prologue.</summary>
    IFollowTarget? m_view;
    float m_fHeight;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PrologueGameBoardUI;

    public override void Initialize()
    {
        m_lbTitle.Text = DataManager.Instance.Access<Data.World>().ZoneMetaData?.ZoneName ?? "";
        m_messages.On<Message.Prolouge>(message => OnPrologue(message.prologue)).On<Message.PrologueQuestText>(message =>
        {
            m_bTold = true;
            Say(message.questText);
        }).On<Message.QuestGameBoardShow>(_ => ShowQuest()).On<Message.QuestGameBoardRefresh>(_ => ShowQuest())
            .On<Message.GameUpdateMinimapUnit>(OnUnit);
    }

    public override void Destroy()
    {
        m_messages.Release();
        QuestManager.Instance.DeAttachArrow();
        m_view?.SetHeight(m_fHeight, IstargetCam: true);
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    /// <summary>
    /// Draws the button that skips the prologue above a panel that covers the screen. <paramref name="covering"/> is the panel's depth; null restores the usual
    /// depth.
    /// </summary>
    public void LiftSkip(int? covering) => m_skip.Depth = (covering ?? GetDepth()) + 1;

    protected override void OnOpen()
    {
        base.OnOpen();
        (m_bTold, m_view) = (false, CameraHandler.Instance?.CurFollowTargetCam);
        m_fHeight = m_view?.GetHeight() ?? 0;
        ShowQuest();
    }

    /// <summary>Tells the server when a boss has finished his entrance. The unit <see cref="ENDS_SCENE"/> ends the running cut-scene when it appears.</summary>
    static void OnUnit(Message.GameUpdateMinimapUnit message)
    {
        if (message is { eUnitState: InGameInfoMinimapUnit.eSTATE.Spawn, unitMetaId: ENDS_SCENE }) SceneManager.Instance?.SkipCutScene();
        if (message.eUnitState == InGameInfoMinimapUnit.eSTATE.Spawn && MetaTable.Instance.Get<unit_data>(message.unitMetaId)?.UseTargetCamera == true)
            UnitManager.Instance?.ObserveUnitState(message.nInstantId, UnitState.eSTATE.Spawn, static () =>
                NetworkManager.Instance?.cn_guide_input(spawn_ani_completed: true, skip_guide: false, pet_completed: false, cutscene3_end: false));
    }

    void OnPrologue(sn_guide notice)
    {
        PrologueCommands.Follow(notice);
        if (notice.__isset.gimmick) ShowGoal(notice.Gimmick is { Create: true } goal ? new((float)goal.X, (float)goal.Y, (float)goal.Z) : null);
        if (notice.__isset.quest_text_id) MessageSender.Instance.PrologueQuestText(LocalizeText.Translation(notice.Quest_text_id));
        else if (notice.__isset.quest_text) MessageSender.Instance.PrologueQuestText(notice.Quest_text ?? "");
    }

    protected override void Update()
    {
        m_sprWay.Active = m_vGoal is { } goal && QuestArrow.DistanceTo(goal) > NEAR;
        if (m_sprWay.Active) m_sprWay.Node.LocalAngles = new(0, 0, QuestArrow.AngleTo(m_vGoal!.Value) ?? 0);
    }

    void ShowGoal(Vector3? goal)
    {
        m_vGoal = goal;
        if (goal is { } place) QuestManager.Instance.AttachArrow(place, QuestCategory_e.Move);
        else QuestManager.Instance.DeAttachArrow();
    }

    /// <summary>Shows what the running quest asks for, until the server sends a text.</summary>
    void ShowQuest()
    {
        if (!m_bTold) Say(QuestHandler.MainQuestInfo?.MetaData?.Objective_string1 ?? "");
    }

    void Say(string text)
    {
        m_lbContents.Text = text;
        m_objText.Active = text.Length > 0;
    }

    [Bound]
    void OnClickSkip() => MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(SKIP), LocalizeText.Translation(SKIP_TEXT),
        () => NetworkManager.Instance?.cn_guide_input(spawn_ani_completed: false, skip_guide: true, pet_completed: false, cutscene3_end: false), null);
}
