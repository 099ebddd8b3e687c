using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using dialogue_meta;
using npc_meta;

namespace Ardo.Dialogue;

/// <summary>The dialogue window: shows lines page by page and lets the player choose answers.</summary>
public sealed partial class DialogUI : UIBase2D
{
    const float EARSHOT = 20, SOUND_VOLUME = 0.6f, SECOND_TOUCH = 0.2f;

    /// <summary>Name of the speaker, below the left or the right portrait.</summary>
    public Label m_lbNpcName = null!, m_lbNpcNameRight = null!;

    public Label m_lbDescription = null!, m_lbQuestion = null!;
    public DialogUnitItem m_unitItem_l = null!, m_unitItem_r = null!;
    public Button m_btnNext = null!, m_btnFast = null!, m_btnTouch = null!;
    public Node m_obj_mask = null!, m_objFastEffect = null!, m_objNone = null!;
    public Typewriter m_writerEffect = null!;
    public TextureWidget m_texImg = null!;
    public Sprite m_sprHeartImage = null!;
    public Label m_lbFavoriteValue = null!;
    public DialogSelectItem m_pDialogSelectItem = null!;

    readonly List<dialogue_data> m_listDialog = [];

    Item m_currentInfo;
    List<UnitController> m_listAroundUnit = [];
    int m_nSelectTouchCount;
    bool m_bFast, m_bSendStopPacket;

    /// <summary>The NPCs of a dialogue, the callbacks for its end, and whether a packet tells the server about the end.</summary>
    public readonly record struct Item(int nVoiceNpcMetaId, int nFavoriteNpcMetaId, int nUnitInstantId, bool bEndPacket, Action? onEvent = null,
        Action? onCloseEvent = null);

    /// <summary>Index of the last chosen answer.</summary>
    public int SelectDialog { get; private set; }

    /// <summary>
    /// Whether the player presses a key that turns the page. While a control has the focus, Enter and a controller's attack button press that control instead.
    /// </summary>
    internal static bool IsNextPressed => UIManager.Instance is { IsFramed: true } ? Input.Pressed(Command.Attack) && !Input.ByController
        : Input.Pressed(Command.Attack) || Input.KeyReleased("Enter");

    static int CharacterMetaId => UnitManager.Instance?.PC?.p_UnitData.CharacterMetaData?.Meta_id ?? 0;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Dialog;

    public override void Initialize()
    {
        m_unitItem_l.Initialize(ImagePosition_e.LEFT);
        m_unitItem_r.Initialize(ImagePosition_e.RIGHT);
    }

    public override void Destroy()
    {
        StopRoutines();
        // When a zone restarts, the open window is destroyed. The dialogue then counts as not heard to the end.
        ShowNames(true);
        SendStop(isHeard: false);
        Clear();
    }

    /// <summary>Starts a dialogue with these lines.</summary>
    public void Set(List<int> listDialog, Item info, bool bCheckCharMeta)
    {
        Clear();
        m_pDialogSelectItem.m_pSelectIndex = OnSelectDialog;
        m_currentInfo = info;
        m_listDialog.AddRange(ChooseLines(listDialog, bCheckCharMeta).OrderBy(line => line.Step));
        ShowFavor(info.nFavoriteNpcMetaId, m_sprHeartImage, m_lbFavoriteValue);
        m_listAroundUnit = UnitManager.Instance is { PC: { } pc } units ? units.GetAroundUnitList(pc, EARSHOT) : [];
        if (!UpdateDialogue())
        {
            EndDialog();
            return;
        }
        if (!m_bPlayedVoiceQuestDialog) Greet(info.nVoiceNpcMetaId);
        if (UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Skip)) SetFast(true);
    }

    /// <summary>The back key turns the fast mode on or off instead of closing the window.</summary>
    public override eBACK_TYPE Back()
    {
        OnClickFast();
        return eBACK_TYPE.TRUE;
    }

    [Bound]
    public void OnClickSkip() => SetAllSkip();

    public void SetAllSkip()
    {
        Stop();
        EndDialog();
    }

    [Bound]
    public void OnClickNext()
    {
        if (m_bSelect && m_bFast) SetFast(true);
        else if (m_bUpdateDialog) TextSkip();
        else NextDialog();
    }

    [Bound]
    public void OnClickFast() => SetFast(m_bFast = !m_bFast);

    /// <summary>Shows the next page. While the player has to choose an answer, only a double touch skips the question.</summary>
    [Bound]
    public void OnClickNextTouch()
    {
        if (m_bSelect && m_nSelectTouchCount == 0)
        {
            m_nSelectTouchCount = 1;
            After(SECOND_TOUCH, () => m_nSelectTouchCount = 0);
            return;
        }
        m_nSelectTouchCount = 0;
        OnClickNext();
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_bSendStopPacket = false;
        UIManager.Instance?.HideAll(eUI_TYPE.Dialog);
        ShowNames(false);
        NetworkManager.Instance?.cn_event_npc_dialogue_start();
        PlaySound("ui_window_open");
    }

    protected override void OnClose()
    {
        Stop();
        UIManager.Instance?.ShowAll();
        ShowNames(true);
        SendStop(isHeard: true);
        Clear();
        PlaySound("ui_page");
        base.OnClose();
    }

    /// <summary>
    /// During a dialogue, the combat keys control the window: the attack key turns the page or confirms an answer, two skill keys choose one.
    /// </summary>
    protected override void Update()
    {
        bool isRead = UIManager.Instance is { IsRead: true };
        if (IsNextPressed)
        {
            if (!m_bSelect) OnClickNext();
            // A player who turns pages quickly would otherwise choose an answer before reading the question.
            else if (isRead) m_pDialogSelectItem.Choose();
        }
        else if (m_bSelect && isRead && Input.Pressed(Command.FirstSkill)) OnSelectDialog(0);
        else if (m_bSelect && isRead && Input.Pressed(Command.SecondSkill)) OnSelectDialog(1);
    }

    internal static void PlaySound(string name) =>
        SoundManager.Instance?.PlayShot("bundle/sound/ui/" + name, SOUND_VOLUME, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true);

    /// <summary>Shows or hides the names above all units. They are hidden during a dialogue, because the window names the speaker.</summary>
    internal static void ShowNames(bool show) => CameraHandler.Instance?.ShowLayer("ScreenUI", show);

    internal static void Greet(int npc)
    {
        if (MetaTable.Instance.Get<npc_data>(npc)?.Voice is { Length: > 0 } voice) SoundManager.Instance?.PlayNPCVoice(voice, bDialogue: true);
    }

    internal static void ShowFavor(int unit, Sprite heart, Label value)
    {
        NpcInfo? npc = unit == 0 ? null : DataManager.Instance.Access<Favorability>().GetNPCInfo(unit);
        heart.Node.Active = npc is { FavoriteValue: not 0 };
        value.Text = heart.Node.Active ? $"{(int)npc!.FavorPercent}" : "";
    }

    /// <summary>Whether the line is for all classes or for the player's.</summary>
    internal static bool IsForPlayer(dialogue_data line) => line.Character_meta_id == 0 || line.Character_meta_id == CharacterMetaId;

    /// <summary>
    /// Returns the lines to show. With <paramref name="check"/>, each step of the dialogue has only one line, and a line for the player's class replaces the
    /// general line.
    /// </summary>
    static List<dialogue_data> ChooseLines(List<int> ids, bool check)
    {
        List<dialogue_data> lines = [];
        foreach (dialogue_data line in ids.Select(id => MetaTable.Instance.Get<dialogue_data>(id)).OfType<dialogue_data>().Where(DialogueCondition.Fits))
        {
            if (check && !IsForPlayer(line)) continue;
            int same = check ? lines.FindIndex(known => known.Step == line.Step) : -1;
            if (same < 0) lines.Add(line);
            else if (lines[same].Character_meta_id == 0 && line.Character_meta_id == CharacterMetaId) lines[same] = line;
        }
        return lines;
    }

    void SendStop(bool isHeard)
    {
        if (!m_bSendStopPacket && m_currentInfo.bEndPacket)
            NetworkManager.Instance?.cn_event_npc_dialogue_stop(isHeard ? m_currentDialogMeta?.QuestGroup ?? 0 : 0, m_currentInfo.nUnitInstantId);
        m_bSendStopPacket = true;
    }

    void Clear()
    {
        m_listDialog.Clear();
        m_listWrapDialog.Clear();
        m_currentDialogMeta = null;
        (m_nIndex, m_bFast, m_bUpdateDialog) = (0, false, false);
        m_lbNpcName.Text = m_lbDescription.Text = m_lbQuestion.Text = "";
        m_writerEffect.Enabled = m_objFastEffect.Active = m_sprHeartImage.Node.Active = false;
        m_unitItem_l.Release();
        m_unitItem_r.Release();
        m_pDialogSelectItem.Release();
        m_texImg.Texture = null;
    }

    void EndDialog()
    {
        DialogManager.Instance?.ReturnOrinRotationToAround();
        Item info = m_currentInfo;
        info.onEvent?.Invoke();
        SelfClose();
        info.onCloseEvent?.Invoke();
    }
}
