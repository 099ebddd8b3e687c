using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using dialogue_meta;
using quest_meta;

namespace Ardo.Dialogue;

/// <summary>Shows an NPC's greeting and, beside it, the board with the NPC's quests. The window stays open until the player answers or leaves.</summary>
public sealed class NpcQuestDialogUI : UIBase2D
{
    const int WRITER_TEXT_MIN = 30;
    const float VIEW_TURNS = 1;

    /// <summary>Left edge of the quest board as a share of the screen's width.</summary>
    const float BOARD = 0.6f;

    public Label m_lbNpcName = null!, m_lbDescription = null!;
    public Button m_btnNext = null!, m_btnClose = null!;
    public Typewriter m_writerEffect = null!;
    public Sprite m_sprHeartImage = null!;
    public Label m_lbFavoriteValue = null!;
    public NpcQuestBoard m_pNpcQuestBoard = null!;

    /// <summary>Answers that the player can give besides closing the window.</summary>
    public RowPool<TalkAnswer> m_answers = null!;

    /// <summary>Portrait of the NPC, on the left; the quest board is on the right.</summary>
    public DialogUnitItem m_unitItem_l = null!;

    readonly Queue<dialogue_data> m_listDialog = [];
    readonly List<string> m_listWrapDialog = [];

    dialogue_data? m_currentDialogMeta;
    Item m_currentInfo;
    Routine? m_coSpeaker;
    bool m_bSendStopPacket;

    /// <param name="onEvent">Called when the player ends the dialogue.</param>
    public readonly record struct Item(int nVoiceNpcMetaId, int nFavoriteNpcMetaId, int nUnitInstantId, Action? onEvent,
        IReadOnlyList<TalkAnswer>? Answers = null);

    public override eUI_TYPE GetUIType() => eUI_TYPE.NpcQuestDialog;

    public override void Initialize()
    {
        m_unitItem_l.Initialize(ImagePosition_e.LEFT);
    }

    public override void Destroy()
    {
        DialogUI.ShowNames(true);
        SendStop();
    }

    public void Set(List<int> listDialog, Item info)
    {
        m_currentInfo = info;
        foreach (dialogue_data line in listDialog.Select(id => MetaTable.Instance.Get<dialogue_data>(id)).OfType<dialogue_data>()
            .Where(DialogUI.IsForPlayer).OrderBy(line => line.Step))
            m_listDialog.Enqueue(line);
        DialogUI.ShowFavor(info.nFavoriteNpcMetaId, m_sprHeartImage, m_lbFavoriteValue);
        if (!NextPage())
        {
            OnClickClose();
            return;
        }
        DialogUI.Greet(info.nVoiceNpcMetaId);
        m_answers.Fill(info.Answers ?? []);
        m_pNpcQuestBoard.m_nUnitInstnatId = info.nUnitInstantId;
        m_pNpcQuestBoard.SetList(QuestManager.Instance.GetQuestHandler.GetNPCQuestList.GetValueOrDefault(info.nFavoriteNpcMetaId)
            ?? (IReadOnlyList<quest_data>)[]);
    }

    public override eBACK_TYPE Back()
    {
        OnClickClose();
        return eBACK_TYPE.TRUE;
    }

    [Bound]
    public void OnClickClose()
    {
        DialogManager.Instance?.ReturnOrinRotationToAround();
        m_currentInfo.onEvent?.Invoke();
        SelfClose();
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        UIManager.Instance?.HideAll(eUI_TYPE.NpcQuestDialog);
        DialogUI.ShowNames(false);
        NetworkManager.Instance?.cn_event_npc_dialogue_start();
        DialogUI.PlaySound("ui_window_open");
    }

    protected override void OnRefresh() => m_pNpcQuestBoard.Refresh();

    protected override void OnClose()
    {
        UIManager.Instance?.ShowAll();
        DialogUI.ShowNames(true);
        SendStop();
        DialogUI.PlaySound("ui_page");
        base.OnClose();
    }

    protected override void Update()
    {
        if (DialogUI.IsNextPressed) OnClickNext();
    }

    [Bound]
    void OnClickNext()
    {
        if (m_writerEffect.Running) m_writerEffect.Finish();
        // An NPC without quests has nothing to show after the last page.
        else if (!NextPage() && !m_pNpcQuestBoard.Node.Active) OnClickClose();
    }

    /// <summary>Shows the next page. Returns false if there is none; the last page stays visible.</summary>
    bool NextPage()
    {
        if (m_listWrapDialog.Count == 0)
        {
            if (!m_listDialog.TryDequeue(out dialogue_data? line)) return false;
            if (m_currentDialogMeta is not null) DialogUI.PlaySound("ui_page_a");
            m_currentDialogMeta = line;
            m_lbNpcName.Text = line.Character_meta_id != 0 ? Label.Escape(DataManager.Instance.Player?.UnitName ?? "") : line.Npc_name ?? "";
            DialogManager.ParseCommand(line.Meta_name ?? "", out DialogManager.ParserInfo info);
            m_listWrapDialog.AddRange(info.listDialog);
            ShowSpeaker(line, info);
            if (m_listWrapDialog.Count == 0) return true;
        }
        m_lbDescription.Text = DialogUI.TakePage(m_lbDescription, m_listWrapDialog);
        m_btnNext.Active = m_listWrapDialog.Count + m_listDialog.Count > 0;
        m_writerEffect.CharactersPerSecond = WRITER_TEXT_MIN;
        m_writerEffect.Enabled = true;
        m_writerEffect.Restart();
        return true;
    }

    void ShowSpeaker(dialogue_data line, DialogManager.ParserInfo info)
    {
        m_coSpeaker?.Stop();
        if (DialogUI.HasFace(line)) m_coSpeaker = StartRoutine(m_unitItem_l.OnSet(line, info.bShake, info.bBlind, bEmoticon: true));
        // Greeting lines have no portrait, so the portrait comes from another line of the same NPC.
        else if (MetaTable.Instance.All<dialogue_data>()
            .FirstOrDefault(other => other.Npc_name == line.Npc_name && DialogUI.HasFace(other))?.FaceImage is { } face)
            m_coSpeaker = StartRoutine(coGreet(new()
            {
                Npc_name = line.Npc_name, FaceImage = face, ImagePosition = ImagePosition_e.LEFT, Emoticon_pos = line.Emoticon_pos,
                Emoticon_file_name = line.Emoticon_file_name,
            }, info));
        else m_unitItem_l.Release();
    }

    /// <summary>Waits until the camera has turned, then shows the NPC's portrait only if the NPC itself isn't visible beside the quest board.</summary>
    IEnumerator coGreet(dialogue_data line, DialogManager.ParserInfo info)
    {
        yield return Wait.Seconds(VIEW_TURNS);
        if (UnitManager.Instance?.GetUnit(m_currentInfo.nUnitInstantId)?.p_Transform.Position is { } place
            && CameraHandler.Instance?.MainCamera?.ToViewport(place + Vector3.UnitY) is { X: > 0 and < BOARD, Z: > 0 }) m_unitItem_l.Release();
        else yield return m_unitItem_l.OnSet(line, info.bShake, info.bBlind, bEmoticon: true);
    }

    void SendStop()
    {
        if (!m_bSendStopPacket && UnitManager.Instance is not null)
            NetworkManager.Instance?.cn_event_npc_dialogue_stop(m_currentDialogMeta?.QuestGroup ?? 0, m_currentInfo.nUnitInstantId);
        m_bSendStopPacket = true;
    }
}
