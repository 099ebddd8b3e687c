using Ardo.Assets;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>
/// Asks whether to start or repeat a main quest, and shows its objective, requirements and rewards. Each time the window opens, the server gets exactly one
/// answer.
/// </summary>
public sealed class MainQuestAskUI : UIBase2D, IUIParam<MainQuestAskUI.MainQuestAskParam>
{
    const string FACES = "bundle/ui/texture/npc_simple/";
    const int HARD = 52630, AGAIN = 52629, STORY = 52602, ERRAND = 52604, TOO_SOON = 20106, FROM_LEVEL = 21819;

    public TextureWidget m_texNpc = null!;
    public Sprite m_sprMainIcon = null!;
    public Label m_lbTitle = null!, m_lbQuestType = null!, m_lbDesc = null!, m_lbDescObjective = null!;
    public Label m_lbVote = null!, m_lbVotePower = null!, m_lbMyPowerValue = null!, m_lbVoteLevel = null!, m_lbVoteLevelValue = null!,
        m_lbMyVoteLevelValue = null!;
    public Node m_objPower = null!, m_btnThreeGuide = null!;
    public Button m_btnAccept = null!;
    public MainQuestAskUI_Hurdle m_hurdle = null!;

    /// <summary>Tells what is lost if the player leaves a main quest.</summary>
    public Label m_lbLocalWarning = null!;

    /// <summary>Shown instead of the quest giver's face while the player is too weak to accept.</summary>
    public Node m_objVoteLabel = null!;

    /// <summary>Highlights the button of the guide after the player has looked at it.</summary>
    public Node m_objFx = null!;
    public RowPool<RewardItem.IRewardData> m_gridReward = null!;

    quest_data? m_row;
    bool m_bSendPacket;

    public readonly record struct MainQuestAskParam(quest_data QuestMetaData);

    /// <summary>Meta id of the quest in question; 0 for none.</summary>
    internal int MetaId => m_row?.Meta_id ?? 0;

    /// <summary>Whether the player is strong enough and has the level for the quest.</summary>
    internal bool CanAccept => m_btnAccept.Active && Level >= m_row?.Min_level;

    static int Power => DataManager.Instance.Player?[SyncVar.PC_COMBAT_POWER] ?? 0;

    static int Level => DataManager.Instance.Player?.Level ?? 0;

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestMainAsk;

    public void Set(MainQuestAskParam param)
    {
        m_row = param.QuestMetaData;
        m_texNpc.Texture = m_row.Quest_start_faceimage is { Length: > 0 } face ? RuntimeObjectManager.Instance?.Load<Texture>(FACES + face) : null;
        bool again = m_row.Retry_type == RetryType_e.Retry_and_popup;
        m_lbQuestType.Text = LocalizeText.Translation(m_row.Type != QuestType_e.Main ? ERRAND : !again ? STORY : m_row.Auto_play ? AGAIN : HARD);
        m_lbLocalWarning.Active = m_row.Type == QuestType_e.Main;
        m_hurdle.SetQuest(m_row);
        m_sprMainIcon.SpriteName = GameDataFunc.GetSymbolName(m_row.Type, m_row.Objective_type1, m_row.Auto_play, m_row.Retry_type);
        (m_lbTitle.Text, m_lbDesc.Text, m_lbDescObjective.Text) = (m_row.Meta_name ?? "", m_row.Sname ?? "", m_row.Objective_string1 ?? "");
        m_gridReward.Fill(RewardItem.RewardTypeData.Of(m_row.Reward_meta_id_basic));
        SetRecommnedData(m_row);
    }

    public override eBACK_TYPE Back()
    {
        OnClickStay();
        return eBACK_TYPE.TRUE;
    }

    protected override void OnRefresh()
    {
        if (m_row is null) return;
        SetRecommnedData(m_row);
        m_objFx.Active = m_btnThreeGuide.Active;
    }

    /// <summary>Declines the quest if the window closes without an answer, because the server waits for one.</summary>
    protected override void OnClose()
    {
        Answer(false);
        base.OnClose();
    }

    void SetRecommnedData(quest_data row)
    {
        m_objPower.Active = row.Quest_start_recommended > 0 || row.Recommend_level > 0;
        bool weak = Power < row.Quest_start_recommended;
        (m_lbVotePower.Text, m_lbMyPowerValue.Text) = (UiFormat.Number(row.Quest_start_recommended), UiFormat.Number(Power));
        (m_lbVoteLevelValue.Text, m_lbMyVoteLevelValue.Text) = (UiFormat.Number(row.Recommend_level), UiFormat.Number(Level));
        m_lbVote.Color = m_lbVotePower.Color = ColorOf(!weak);
        m_lbVoteLevel.Color = m_lbVoteLevelValue.Color = ColorOf(Level >= row.Recommend_level);
        // After a defeat, the guide is offered even if the player has the recommended combat power, because a boss may be stronger.
        m_btnThreeGuide.Active = (weak || QuestManager.Instance.GetQuestHandler.WasLost(row.Meta_id))
            && UIManager.Instance?.HasWindow(eUI_TYPE.GuideGrowUp) == true;
        bool barred = weak && row.Hide_acceptButton;
        m_btnAccept.Active = !barred;
        m_objVoteLabel.Active = barred;
        m_texNpc.Node.Active = !barred && m_texNpc.Texture is not null;
        if (!weak && UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Quest)) After(0.5f, OnClickAccept);

        static Color ColorOf(bool enough) => enough ? ConfigData.UIColor.STAT_UP_COLOR : ConfigData.UIColor.CAN_NOT_MAKING_RED;
    }

    void Answer(bool ok)
    {
        if (m_bSendPacket || m_row is not { } row) return;
        m_bSendPacket = true;
        NetworkManager.Instance?.cq_quest_try(row.Meta_id, ok);
    }

    [Bound]
    internal void OnClickAccept()
    {
        if (m_row is not { } row) return;
        if (GameBoardQuest.AskForRoom()) return;
        if (Level >= row.Min_level)
        {
            AutoPlayManager.Instance.BeginStory(MetaId);
            Answer(true);
        }
        else MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.OneButton, LocalizeText.Translation(TOO_SOON), LocalizeText.Translation(FROM_LEVEL, row.Min_level)));
        SelfClose();
    }

    /// <summary>Declines the quest, also for auto-play, which would open this window again at once.</summary>
    [Bound]
    void OnClickStay()
    {
        QuestManager.Instance.Refuse(MetaId);
        AutoPlayManager.Instance.DeclineQuest(MetaId);
        SelfClose();
    }

    /// <summary>Opens the guide on how to become stronger. This declines the quest for now.</summary>
    [Bound]
    void OnClickGuide()
    {
        m_objFx.Active = false;
        AutoPlayManager.Instance.LevelUpFor(MetaId);
        UIManager.Instance?.Open(eUI_TYPE.GuideGrowUp, default(UIEmptyParam));
    }
}
