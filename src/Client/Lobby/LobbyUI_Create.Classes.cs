/*
 * Lets the player pick a class and then a sex for a new character, by tabs or by touching the
 * stage. A swipe or a tap checks a tab, whose change event leads to SelectJob or SelectSex, and
 * both use SelectCharacter to update the model, texts, costumes and button. These steps share
 * m_eJob and m_eSex, where 0 stands for no choice yet. MakeJobDictionary has to run first, since
 * it maps the tab positions to characters.
 */
using Ardo.Data;
using Ardo.Platform;
using Ardo.Ui;
using ardo_define;
using character_meta;

namespace Ardo.Lobby;

// Selecting class and sex.
public sealed partial class LobbyUI_Create
{
    /// <summary>
    /// Text ids for LocalizeText.Translation. MAN_OR_WOMAN also serves as the reason why the button
    /// is disabled.
    /// </summary>
    const int MAN_OR_WOMAN = 71054, SHAPE = 50048, SHAPE_AND_NAME = 50007, CREATE = 50049;
    /// <summary>
    /// SWIPE is the least distance between touch and release that counts as a swipe, REACH the
    /// length of the ray for a tap.
    /// </summary>
    const float SWIPE = 100, REACH = 8;

    readonly List<Vector2> m_touches = [];
    bool m_observes;

    /// <summary>
    /// A class gets one tab, at Order − 1, from its first open row whose tab is still free; Order 3
    /// gives tab 2. A closed row switches its tab off but isn't remembered, so a later open row can
    /// switch the tab on again. Tabs left without a character are switched off at the end.
    /// </summary>
    void MakeJobDictionary()
    {
        HashSet<JobType_e> offered = [];
        foreach (character_data row in MetaTable.Instance.All<character_data>())
        {
            int index = row.Order - 1;
            if (offered.Contains(row.JobType) || m_dicJobCharacterMeta.ContainsKey(index)) continue;
            bool open = GameDataFunc.IsOpenCharacter(row);
            m_tabJob.SetActiveToggle(index, open);
            if (!open) continue;
            offered.Add(row.JobType);
            m_dicJobCharacterMeta.Add(index, row);
        }
        for (int i = 0; i < m_tabJob.Count; i++)
            if (!m_dicJobCharacterMeta.ContainsKey(i)) m_tabJob.SetActiveToggle(i, false);
    }

    /// <summary>
    /// A tab without a character counts as Warrior.
    /// </summary>
    JobType_e ToJobType(int nIndex) => m_dicJobCharacterMeta.GetValueOrDefault(nIndex)?.JobType ?? JobType_e.Warrior;

    void OnChangeJob(int nIndex, bool bValue)
    {
        if (!bValue) return;
        m_nJobIndex = nIndex;
        SelectJob(ToJobType(nIndex));
    }

    void SelectJob(JobType_e eJob)
    {
        if (eJob == m_eJob) return;
        (m_eJob, m_eSex) = (eJob, 0);
        // Runs after the fields are set, because OnViewEffect reads them: with sex 0, the effect
        // stays hidden.
        SelectCharacter(eJob, 0);
        if (m_characterMeta is not { } row) return;
        OnSetObserver(false);
        ToggleLeftMenu(true);
        m_tabSex.Uncheck();
        Manager.RotateTarget(eJob, 0);
        m_lbTop.Text = LocalizeText.Translation(MAN_OR_WOMAN);
        OnSetButton(MAN_OR_WOMAN, LocalizeText.Translation(SHAPE));
        Manager.SetSelectJob(row.Meta_id);
        // The row above is that of the male character, so the female one is passed separately; the
        // id 0 means that there is none.
        if (Manager.GetCharacterMetaId(eJob, sex_e.female) is not 0 and int woman) Manager.SetSelectJob(woman);
    }

    void OnChangeSex(int nIndex, bool bValue)
    {
        if (!bValue) return;
        // If the player chooses a sex while the camera still shows all classes, the first class is selected.
        if (m_eJob == 0) App.Post(() =>
        {
            // The class comes first, because SelectJob unchecks the sex tabs and would undo a sex
            // chosen before. By then m_eJob is set, so the second check goes on to SelectSex.
            m_tabJob.ForceCheck(0);
            m_tabSex.ForceCheck(nIndex);
        });
        else SelectSex(nIndex == 0 ? sex_e.male : sex_e.female);
    }

    void SelectSex(sex_e eSex)
    {
        if (eSex == m_eSex) return;
        m_eSex = eSex;
        SelectCharacter(m_eJob, eSex);
        Manager.RotateTarget(m_eJob, eSex);
        m_lbTop.Text = LocalizeText.Translation(SHAPE);
        ServiceManager.SendEvent("01_Character Job");
    }

    void SelectCharacter(JobType_e eJob, sex_e eSex)
    {
        // Until a sex is chosen, the male character provides the model and the texts.
        int id = Manager.GetCharacterMetaId(eJob, eSex == 0 ? sex_e.male : eSex);
        m_characterMeta = MetaTable.Instance.Get<character_data>(id);
        if (m_characterMeta is not { } row) return;
        m_goCharacter = Manager.GetModel(id);
        MakePreviewCostumeList(row);
        OnViewEffect(m_goCharacter);
        m_lbCreateButton.Text = LocalizeText.Translation(SHAPE);
        m_lbJobName.Text = row.Meta_name;
        m_lbJobName2.Text = eJob.ToString().ToUpperInvariant();
        m_lbDescription.Text = row.Meta_note;
        m_sprJobIcon.SpriteName = GameDataFunc.GetClassIconNameInLobby(eJob);
        if (m_dicPreviewCostumeList.Count > 0)
        {
            // One tab more than there are costume groups, up to the number of tabs: 3 groups and 6
            // tabs show the tabs 0 to 3.
            int shown = Math.Min(m_dicPreviewCostumeList.Count + 1, m_tabCostume.Count);
            for (int i = 0; i < m_tabCostume.Count; i++) m_tabCostume.SetActiveToggle(i, i < shown);
        }
        if (m_characterRoles is [var first, var second, ..])
        {
            first.OnSetRole(row.Role1);
            second.OnSetRole(row.Role2);
        }
        // Once a sex is chosen, nothing is missing and the button is enabled. The empty label
        // keeps the text set above.
        OnSetButton(eSex != 0 ? 0 : MAN_OR_WOMAN, "");
        ResetCustomize();
    }

    /// <summary>
    /// Collects the costume ids by group, in their given order and without duplicates. The entries
    /// (1, 100), (1, 100), (2, 200) and (0, 300) give group 1 with 100 and group 2 with 200, as
    /// numbers below 1 are skipped.
    /// </summary>
    void MakePreviewCostumeList(character_data row)
    {
        m_dicPreviewCostumeList.Clear();
        foreach (PreviewCostumeInfo info in row.PreviewCostumeinfos ?? [])
        {
            if (info.Group_num < 1 || info.Costume_meta_id < 1) continue;
            if (!m_dicPreviewCostumeList.TryGetValue(info.Group_num, out List<int>? group)) m_dicPreviewCostumeList.Add(info.Group_num, group = []);
            if (!group.Contains(info.Costume_meta_id)) group.Add(info.Costume_meta_id);
        }
    }

    /// <summary>Shows the selection effect at the feet of a model, or hides it for null.</summary>
    void OnViewEffect(Node? objTarget)
    {
        if (m_objSelectEffect is not { } effect) return;
        bool shown = objTarget is not null && m_eJob != 0 && m_eSex != 0;
        if (shown)
        {
            effect.SetParent(objTarget, keepWorld: false);
            (effect.LocalPosition, effect.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        }
        effect.Active = shown;
    }

    void ToggleLeftMenu(bool bShow) => m_btnCreate.Node.Active = m_objInfoRoot.Active = bShow;

    /// <summary>Sets the button's text. If something is missing, the button is disabled with the text <paramref name="nMissingKey"/> as the reason.</summary>
    void OnSetButton(int nMissingKey, string strLabel)
    {
        m_btnCreate.DisabledReason = nMissingKey != 0 ? LocalizeText.Translation(nMissingKey) : "";
        m_btnCreate.OnSetLabelColor(nMissingKey == 0 ? s_enabled : s_disabled);
        if (strLabel.Length > 0) m_btnCreate.Text = strLabel;
    }

    void OnSetObserver(bool bEnable)
    {
        // Drops a stored start, so that it can't be paired with a later release.
        m_touches.Clear();
        m_observes = bEnable;
    }

    /// <summary>Handles touches on the stage: a swipe selects the next class, a tap the model that was hit.</summary>
    protected override void Update()
    {
        if (!m_observes || Input.Touches is not [var touch, ..] || touch.Phase is not (TouchPhase.Began or TouchPhase.Ended)) return;
        // A release counts only if its start was stored, so a touch that began on a widget is
        // ignored to its end.
        if (touch.Phase == TouchPhase.Ended && m_touches.Count == 0) return;
        // Touches on a widget don't count for the stage.
        if (touch.Phase == TouchPhase.Began && UIManager.Instance?.p_UICamera?.Node.Get<UiCamera>()?.HitAt(touch.Position) is not null) return;
        m_touches.Add(touch.Position);
        // A single entry means that the finger is still down. With two, a move from x = 300 to 150
        // is 150 long and so a swipe, and the positive difference selects the next class.
        if (m_touches is not [var first, var last]) return;
        m_touches.Clear();
        if ((first - last).Length() < SWIPE) OnSetRay(first);
        else OnSwipe(first.X - last.X > 0 ? 1 : -1);
    }

    /// <summary>
    /// Wraps at both ends: with 4 classes, 3 + 1 gives 0 and 0 − 1 gives 3. This relies on tab
    /// positions that run from 0 without gaps.
    /// </summary>
    void OnSwipe(int step)
    {
        int count = m_dicJobCharacterMeta.Count, index = m_nJobIndex + step;
        m_tabJob.ForceCheck(index >= count ? 0 : index < 0 ? count - 1 : index);
    }

    void OnSetRay(Vector2 position)
    {
        if (Manager.MapCamera is not { } camera || !Physics.Cast(camera.OnRay(new(position, 0)), REACH, -1, out Hit hit)) return;
        string name = hit.Collider.Node.Name;
        if (!name.Contains("inlobby")) return;
        m_tabSex.Uncheck();
        // The test is for "female", because that word contains "male" as well.
        m_tabSex.ForceCheck(name.Contains("female") ? 1 : 0);
    }
}
