using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg_quest;

namespace Ardo.Quests;

/// <summary>What is to be done in the tale that opens the story, and the way past it.</summary>
public sealed class Prologue_GameBoardUI : UIBase2D
{
    public Label m_lbTitle = null!, m_lbContents = null!;
    public Node m_objText = null!;

    readonly HudMessages m_messages = new();

    public override eUI_TYPE GetUIType() => eUI_TYPE.PrologueGameBoardUI;

    public override void Initialize()
    {
        m_lbTitle.Text = DataManager.Instance.Access<Data.World>().ZoneMetaData?.ZoneName ?? "";
        m_messages.On<Message.Prolouge>(message => OnPrologue(message.prologue)).On<Message.PrologueQuestText>(message => Say(message.questText));
    }

    public override void Destroy()
    {
        m_messages.Release();
        QuestManager.Instance.DeAttachArrow();
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    protected override void OnOpen()
    {
        base.OnOpen();
        Say("");
        // Menus, map and mounts come with the town.
        MessageSender.Instance.TopInfoEnableButtonn(false);
    }

    void OnPrologue(sn_guide notice)
    {
        PrologueSteps.Follow(notice);
        if (notice.__isset.gimmick && notice.Gimmick is { Create: true } goal) QuestManager.Instance.AttachArrow(new((float)goal.X, (float)goal.Y, (float)goal.Z), QuestCategory_e.Move);
        else if (notice.__isset.gimmick) QuestManager.Instance.DeAttachArrow();
        if (notice.__isset.quest_text_id) MessageSender.Instance.PrologueQuestText(LocalizeText.Translation(notice.Quest_text_id));
        else if (notice.__isset.quest_text) MessageSender.Instance.PrologueQuestText(notice.Quest_text ?? "");
    }

    void Say(string text)
    {
        m_lbContents.Text = text;
        m_objText.Active = text.Length > 0;
    }

    [Bound]
    void OnClickSkip() => MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(77153), LocalizeText.Translation(77154),
        () => NetworkManager.Instance?.cn_guide_input(spawn_ani_completed: false, skip_guide: true, pet_completed: false, cutscene3_end: false), null);
}
