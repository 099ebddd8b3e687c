using Ardo.Assets;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Options;
using dialogue_meta;
using spawner_meta;

namespace Ardo.Dialogue;

// Shows the lines of a dialogue, page by page.
public sealed partial class DialogUI
{
    const int WRITER_TEXT_MIN = 30;
    const string PLAYER = "_player";

    readonly List<string> m_listWrapDialog = [];

    dialogue_data? m_currentDialogMeta;
    Routine? m_coDialogue, m_coFast;
    int m_nIndex;
    bool m_bShake, m_bBlind, m_bSelect, m_bEmoticon, m_bUpdateDialog, m_bPlayedVoiceQuestDialog;

    DialogUnitItem Speaker => m_currentDialogMeta?.ImagePosition == ImagePosition_e.RIGHT ? m_unitItem_r : m_unitItem_l;

    DialogUnitItem Listener => Speaker == m_unitItem_l ? m_unitItem_r : m_unitItem_l;

    /// <summary>Marks the current page as completely shown.</summary>
    public void EndUpdateDialog() => m_bUpdateDialog = false;

    internal static bool HasFace(dialogue_data? line) => line?.FaceImage is { Length: > 0 } and not "null";

    /// <summary>Returns the speaker's name, or that of the character for lines that the player speaks.</summary>
    internal static string SpeakerOf(dialogue_data line) =>
        line.Npc_name == PLAYER ? Label.Escape(DataManager.Instance.Player?.UnitName ?? "") : line.Npc_name ?? "";

    internal static string WithTextColor(string page) => "[FFF3D6]" + Legible(page);

    /// <summary>Replaces colours of names that were made for a bright background with ones that are readable on the dark window.</summary>
    static string Legible(string text) => text.Replace(DialogManager.NAME_COLOR, "[FFB74F]").Replace(DialogManager.MONSTER_COLOR, "[FF7A5E]");

    /// <summary>Shows the current line. Returns false after the last line.</summary>
    bool UpdateDialogue()
    {
        if (m_listDialog.ElementAtOrDefault(m_nIndex) is not { } line) return false;
        m_currentDialogMeta = line;
        // The previous text is the question. It stays visible while the player chooses an answer.
        if (!m_bSelect) m_lbQuestion.Text = m_lbDescription.Text;
        m_lbDescription.Text = "";
        m_lbDescription.Enabled = false;
        m_lbNpcName.Text = SpeakerOf(line);
        bool right = line.ImagePosition == ImagePosition_e.RIGHT && HasFace(line);
        m_lbNpcNameRight.Text = m_lbNpcName.Text;
        (m_lbNpcName.Node.Parent!.Active, m_lbNpcNameRight.Node.Parent!.Active) = (!right, right);
        m_obj_mask.Active = line.Type is SpeechType_e.QuestIssue or SpeechType_e.QuestComplete;
        SetDescription(line);
        m_coDialogue?.Stop();
        if (m_bFast) TextSkip();
        else m_coDialogue = StartRoutine(coUpdateDialogue(line));
        return true;
    }

    void SetDescription(dialogue_data line)
    {
        m_texImg.Node.Active = false;
        (m_bShake, m_bSelect, m_bEmoticon, m_bPlayedVoiceQuestDialog, m_nSelectTouchCount) = (false, false, false, false, 0);
        if (m_listWrapDialog.Count == 0) BeginLine(line);
        m_lbDescription.Node.Active = !m_bSelect;
        m_pDialogSelectItem.Node.Active = m_lbQuestion.Node.Active = m_bSelect;
        if (m_bSelect)
        {
            m_pDialogSelectItem.SetDescript([.. m_listWrapDialog.Select(Legible)]);
            m_listWrapDialog.Clear();
            Stop();
            m_objFastEffect.Active = false;
        }
        else if (m_listWrapDialog.Count > 0) m_lbDescription.Text = TakePage(m_lbDescription, m_listWrapDialog);
    }

    /// <summary>Returns as much text as the label can hold and keeps the rest as the next page.</summary>
    internal static string TakePage(Label label, List<string> pages)
    {
        string page = WithTextColor(pages[0]);
        int fits = Math.Min(label.Fitting(page), page.Length);
        string rest = page[fits..].TrimStart();
        // If not even one character fits, the whole page is returned, because the loop over the pages would never end otherwise.
        if (rest.Length >= pages[0].Length) (fits, rest) = (page.Length, "");
        if (rest == "") pages.RemoveAt(0);
        else pages[0] = rest;
        return page[..fits];
    }

    void BeginLine(dialogue_data line)
    {
        DialogManager.ParseCommand(line.Meta_name ?? "", out DialogManager.ParserInfo info);
        if (info.ImagePath.Length > 0)
        {
            m_texImg.Texture = RuntimeObjectManager.Instance?.Load<Texture>(info.ImagePath);
            m_texImg.Node.Active = true;
        }
        // Questions are skipped, too, if the player skips dialogues automatically.
        bool asks = info.bSelect && !UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Skip);
        (m_bShake, m_bBlind, m_bSelect, m_bEmoticon) = (info.bShake, info.bBlind, asks, true);
        if (asks || !info.bSelect) m_listWrapDialog.AddRange(info.listDialog);
        if (MetaTable.Instance.Get<spawner_data>(line.Camera_target_spawner) is { } spawner)
            DialogManager.Instance?.SetAroundUnitRotation(
                m_listAroundUnit.Find(unit => unit.Live()?.p_UnitData.UnitMetaData.Meta_id == spawner.Unit_meta_id), bCameraMove: true);
        if (m_bFast || string.IsNullOrEmpty(line.Sound)) return;
        SoundManager.Instance?.PlayNPCVoice(line.Sound, bDialogue: true);
        m_bPlayedVoiceQuestDialog = true;
    }

    void NextDialog()
    {
        if (m_listWrapDialog.Count == 0)
        {
            if (++m_nIndex >= m_listDialog.Count)
            {
                EndDialog();
                return;
            }
            PlaySound("ui_page_a");
        }
        UpdateDialogue();
    }

    void TextSkip()
    {
        if (m_bSelect || m_currentDialogMeta is not { } line) return;
        bool comes = !m_lbDescription.Enabled;
        m_coDialogue?.Stop();
        m_writerEffect.Finish();
        m_lbDescription.Enabled = true;
        m_writerEffect.Enabled = false;
        if (ShowFace(line))
        {
            Speaker.SetFocus(true, m_bBlind);
            Speaker.Skip(line);
            if (comes && m_bEmoticon) Speaker.ShowMood(line);
        }
        m_bUpdateDialog = false;
    }

    /// <summary>Shows or hides the portraits and dims the listener's. Returns whether the line has a portrait.</summary>
    bool ShowFace(dialogue_data line)
    {
        bool face = HasFace(line);
        m_objNone.Active = !face;
        if (face) Listener.SetFocus(false, bBlind: false);
        else m_unitItem_l.Node.Active = m_unitItem_r.Node.Active = false;
        return face;
    }

    void OnSelectDialog(int nIndex)
    {
        SelectDialog = nIndex;
        if (m_currentDialogMeta is { } asked)
        {
            DialogueChoices.Keep(asked.Meta_id, nIndex);
            // The speaker's portrait may still be sliding in, so it is moved to its final position.
            if (m_bUpdateDialog) Speaker.Skip(asked);
        }
        if (m_bFast) SetFast(true);
        else NextDialog();
    }

    void SetFast(bool bFast)
    {
        Stop();
        m_objFastEffect.Active = bFast;
        if (bFast) m_coFast = StartRoutine(coUpdateFastDialog());
        else NextDialog();
    }

    void Stop()
    {
        m_coDialogue?.Stop();
        m_coFast?.Stop();
    }

    IEnumerator coUpdateDialogue(dialogue_data line)
    {
        m_bUpdateDialog = true;
        if (ShowFace(line)) yield return Speaker.OnSet(line, m_bShake, m_bBlind, m_bEmoticon);
        m_bUpdateDialog = !m_bSelect;
        if (m_bSelect) yield break;
        m_lbDescription.Enabled = true;
        m_writerEffect.CharactersPerSecond = WRITER_TEXT_MIN;
        m_writerEffect.Enabled = true;
        m_writerEffect.Restart();
        while (m_writerEffect.Running) yield return null;
        m_bUpdateDialog = false;
    }

    IEnumerator coUpdateFastDialog()
    {
        TextSkip();
        while (m_nIndex < m_listDialog.Count)
        {
            yield return Wait.Seconds(0.1f);
            NextDialog();
        }
    }
}
