using Ardo.Data;
using cinema_meta;
using dialogue_meta;

namespace Ardo.Dialogue;

/// <summary>
/// Plays the dialogue of a row of the table <c>cinema</c> in a scripted scene. It isn't a window: a scene contains the template, and whoever plays the scene
/// calls <see cref="Set"/>.
/// </summary>
public sealed class CinematicDialogUI : Component
{
    const int CHARACTERS_PER_SECOND = 30;

    public Label m_lbNpcName = null!, m_lbDescription = null!;
    public CinematicUnitItem m_unitItem_l = null!, m_unitItem_r = null!;

    /// <summary>Covers the whole screen and turns the page.</summary>
    public Button m_btn_touch = null!;

    /// <summary>Ends the dialogue. The button is hidden until a scene shows it.</summary>
    public Button m_btn_skip = null!;

    public Typewriter m_writerEffect = null!;

    /// <summary>Marks a page that is completely shown.</summary>
    public Node m_objNextMark = null!;

    readonly List<dialogue_data> m_listDialog = [];

    /// <summary>The pages of the current line that are still to be shown.</summary>
    readonly List<string> m_wrapDialog = [];

    dialogue_data? m_CurrentDialogMeta;
    int m_nIndex;
    bool m_bUpdateDialog;
    Routine? m_coDialogue;
    Action? m_EndDialogAction;

    public bool IsEnd => m_nIndex >= m_listDialog.Count;

    CinematicUnitItem Speaker => m_CurrentDialogMeta?.ImagePosition == ImagePosition_e.RIGHT ? m_unitItem_r : m_unitItem_l;

    CinematicUnitItem Listener => Speaker == m_unitItem_l ? m_unitItem_r : m_unitItem_l;

    protected override void OnCreated()
    {
        m_unitItem_l.Initialize(ImagePosition_e.LEFT);
        m_unitItem_r.Initialize(ImagePosition_e.RIGHT);
        m_btn_skip.Active = false;
    }

    /// <summary>Plays the lines of a row of the table <c>cinema</c>.</summary>
    public void Set(int nMetaId)
    {
        Node.Active = true;
        if (MetaTable.Instance.Get<cinema_data>(nMetaId) is not { } cinema)
        {
            Debug.LogErrorFormat("{0} is no meta_id of a cinematic dialogue", nMetaId);
            return;
        }
        InitUI();
        m_listDialog.AddRange((cinema.Dialogues ?? []).Select(MetaTable.Instance.Get<dialogue_data>).OfType<dialogue_data>());
        if (!UpdateDialogue()) EndDialog();
    }

    /// <summary>Sets what happens when the dialogue has ended or was skipped.</summary>
    public void SetEndDelegate(Action action) => m_EndDialogAction = action;

    /// <summary>Shows the next page, or the next line after the last page. After the last line, the dialogue ends.</summary>
    public void NextDialog()
    {
        if (m_wrapDialog.Count == 0)
        {
            m_nIndex++;
            if (IsEnd)
            {
                EndDialog();
                return;
            }
        }
        UpdateDialogue();
    }

    /// <summary>Shows the whole page at once.</summary>
    public void SetTextSkip()
    {
        if (m_CurrentDialogMeta is not { } line) return;
        m_coDialogue?.Stop();
        m_writerEffect.Finish();
        (m_lbDescription.Enabled, m_writerEffect.Enabled) = (true, false);
        Listener.SetFocus(false);
        Speaker.SetFocus(true);
        Speaker.Skip(line);
        EndPage();
    }

    [Bound]
    public void SetAllSkip()
    {
        m_coDialogue?.Stop();
        EndDialog();
    }

    public void EndDialog()
    {
        m_EndDialogAction?.Invoke();
        Close();
    }

    public void Close() => Node.Active = false;

    [Bound]
    void OnClickNext()
    {
        if (m_bUpdateDialog) SetTextSkip();
        else NextDialog();
    }

    void InitUI()
    {
        m_coDialogue?.Stop();
        m_listDialog.Clear();
        m_wrapDialog.Clear();
        (m_CurrentDialogMeta, m_nIndex, m_bUpdateDialog) = (null, 0, false);
        m_lbNpcName.Text = m_lbDescription.Text = "";
        m_writerEffect.Enabled = m_objNextMark.Active = false;
        m_unitItem_l.Release();
        m_unitItem_r.Release();
    }

    bool UpdateDialogue()
    {
        if (IsEnd) return false;
        dialogue_data line = m_CurrentDialogMeta = m_listDialog[m_nIndex];
        m_lbDescription.Enabled = m_objNextMark.Active = false;
        m_lbNpcName.Text = DialogUI.SpeakerOf(line);
        SetDescription(line);
        m_coDialogue?.Stop();
        m_coDialogue = StartRoutine(OnUpdateDialogue(line));
        return true;
    }

    void SetDescription(dialogue_data line)
    {
        if (m_wrapDialog.Count == 0)
        {
            DialogManager.ParseCommand(line.Meta_name ?? "", out DialogManager.ParserInfo info);
            m_wrapDialog.AddRange(info.listDialog);
        }
        m_lbDescription.Text = m_wrapDialog.Count > 0 ? DialogUI.TakePage(m_lbDescription, m_wrapDialog) : "";
    }

    IEnumerator OnUpdateDialogue(dialogue_data line)
    {
        m_bUpdateDialog = true;
        Listener.SetFocus(false);
        yield return Speaker.OnSet(line);
        (m_lbDescription.Enabled, m_writerEffect.Enabled) = (true, true);
        m_writerEffect.CharactersPerSecond = CHARACTERS_PER_SECOND;
        m_writerEffect.Restart();
        while (m_writerEffect.Running) yield return null;
        EndPage();
    }

    void EndPage() => (m_objNextMark.Active, m_bUpdateDialog) = (true, false);
}
