using Ardo.Assets;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;
using dialogue_meta;

namespace Ardo.Dialogue;

/// <summary>Shows dialogue lines one after the other while the game goes on; a touch ends them.</summary>
public sealed class InGameQuestDialog : Component
{
    const string IMAGE_PATH = "bundle/ui/texture/npc_simple/";
    const float SHORTEST = 2.5f, PER_LETTER = 0.055f, SHORTEST_GIVEN = 1;

    /// <summary>How much greater the panel's depth is than that of a window or lesson that would cover it.</summary>
    const int ABOVE_MATCHING = 10;

    /// <summary>Default value of Text_exposure_time. A line with this value has no duration of its own.</summary>
    static readonly double s_fUsualTime = new dialogue_data().Text_exposure_time;

    public Node m_objRoot = null!;
    public Panel m_uiPanel = null!;
    public TextureWidget m_texNpc = null!;
    public DialogUnitEmoticonItem m_EmoticonItem = null!;
    public Button m_btnMsg = null!;
    public Label m_lbName = null!, m_lbDesc = null!;
    public Typewriter m_writerEffect = null!;

    readonly List<dialogue_data> m_listDialog = [];
    readonly MessageSubscriptions m_messages = new();

    Routine? m_coDialogue;
    Action? m_pOnCompleteFunc;
    int? m_nOriginDepth;

    /// <summary>Group id of the dialogue that is being shown or is queued; 0 if there is none.</summary>
    public int Group => m_listDialog is [var first, ..] ? first.QuestGroup : 0;

    protected override void OnCreated()
    {
        m_objRoot.Active = false;
        m_messages.On<Message.GameQuestDialog>(OnGameQuestDialog).On<Message.GameQuestDialogClose>(_ => SelfClose());
        UIManager.Instance?.onOpenEvent += OnWindow;
        UIManager.Instance?.onCloseEvent += OnWindow;
    }

    protected override void OnDestroyed()
    {
        m_messages.Release();
        m_pOnCompleteFunc = null;
        UIManager.Instance?.onOpenEvent -= OnWindow;
        UIManager.Instance?.onCloseEvent -= OnWindow;
    }

    void OnWindow(eUI_TYPE type)
    {
        if (type == eUI_TYPE.DungeonMatching) ChangeDepth((UIManager.Instance?.GetOpenWindow(type) as UIBase2D)?.GetDepth());
    }

    /// <summary>Draws the panel above a window or lesson with the depth <paramref name="covering"/>; null restores the usual depth.</summary>
    public void ChangeDepth(int? covering)
    {
        if (covering is { } cover)
        {
            m_nOriginDepth ??= m_uiPanel.Depth;
            m_uiPanel.Depth = cover + ABOVE_MATCHING;
        }
        else if (m_nOriginDepth is { } depth) (m_uiPanel.Depth, m_nOriginDepth) = (depth, null);
    }

    void OnGameQuestDialog(Message.GameQuestDialog message)
    {
        MessageSender.Instance.GameComboClose();
        m_coDialogue?.Stop();
        m_pOnCompleteFunc = message.onCompleteFunc;
        m_listDialog.Clear();
        m_listDialog.AddRange(message.iterDialog.Select(MetaTable.Instance.Get<dialogue_data>).OfType<dialogue_data>()
            .Where(line => !message.IsCheckCharMeta || DialogUI.IsForPlayer(line) && DialogueCondition.Fits(line)).OrderBy(line => line.Step));
        if (m_listDialog.Count == 0) SelfClose();
        else m_coDialogue = StartRoutine(OnUpdateDialogue());
    }

    /// <summary>Shows the lines in turn. A line that was covered by a window is shown again afterwards.</summary>
    IEnumerator OnUpdateDialogue()
    {
        foreach (dialogue_data line in m_listDialog.ToArray())
        {
            float over;
            do
            {
                yield return NoticeQueue.Turn(this, eNOTICE_PRIORITY.Speech);
                m_objRoot.Active = true;
                Show(line);
                over = Clock.Time + TimeOf(line);
                while (Clock.Time < over && !NoticeQueue.Instance.IsBlocked(eNOTICE_PRIORITY.Speech)) yield return null;
                if (Clock.Time < over) Pause();
            }
            while (Clock.Time < over);
        }
        SelfClose();
    }

    void Show(dialogue_data line)
    {
        m_texNpc.Texture = DialogUI.HasFace(line) ? RuntimeObjectManager.Instance?.Load<Texture>(IMAGE_PATH + line.FaceImage) : null;
        m_texNpc.Node.Active = m_texNpc.Texture is not null;
        m_EmoticonItem.Node.Active = line.Emoticon_file_name is { Length: > 0 } and not "none";
        if (m_EmoticonItem.Node.Active) m_EmoticonItem.SetEmticon(line.Emoticon_file_name);
        m_lbName.Text = DialogUI.SpeakerOf(line);
        DialogManager.ParseCommand(line.Meta_name ?? "", out DialogManager.ParserInfo info);
        m_lbDesc.Text = DialogUI.WithTextColor(string.Join(' ', info.listDialog));
        m_writerEffect.Enabled = true;
        m_writerEffect.Restart();
    }

    /// <summary>
    /// Returns how long a line is shown in seconds: the duration of its voice or the time in the line's row, at least one second. A line without either stays
    /// as long as it takes to write and read it.
    /// </summary>
    static float TimeOf(dialogue_data line)
    {
        float told = line.Sound is { Length: > 0 } voice ? SoundManager.Instance?.PlayNPCVoice(voice, bDialogue: true) ?? 0
            : line.Text_exposure_time == s_fUsualTime ? 0 : (float)line.Text_exposure_time;
        if (told > 0) return Math.Max(told, SHORTEST_GIVEN);
        int letters = line.Meta_name?.Length ?? 0;
        return (letters * PER_LETTER) + Math.Max(SHORTEST, letters / InGameNoticeBase.LETTERS_A_SECOND);
    }

    void Pause()
    {
        m_objRoot.Active = false;
        NoticeQueue.Instance.End(this);
    }

    [Bound]
    void SelfClose()
    {
        m_coDialogue?.Stop();
        m_listDialog.Clear();
        m_texNpc.Texture = null;
        Pause();
        Action? ended = m_pOnCompleteFunc;
        m_pOnCompleteFunc = null;
        ended?.Invoke();
    }
}
