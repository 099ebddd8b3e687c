/*
 * Drives the step in which the selected model gets its hair, clothes, colours and name.
 * SetCustomizeMode changes m_eStep and starts coroutines that turn the model and swap the two
 * panels. The hair, cloth and costume handlers meet in Dress, which stores the worn items in
 * m_listEquipItems and then colours the model through ApplyCustomize. OnCreate serves both steps:
 * in Select it opens customizing, in Customize it checks the name and the items and sends the
 * request. Lobby input is locked when opening or closing begins, and the matching coroutine has to
 * unlock it.
 */
using Ardo.Data;
using Ardo.Platform;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using result_code;

namespace Ardo.Lobby;

// Customizing the selected model, and entering the name.
public sealed partial class LobbyUI_Create
{
    /// <summary>
    /// LEAST_EQUIPMENT is the smallest number of worn items with which OnCreate sends a request;
    /// the other two are text ids for its message about the name.
    /// </summary>
    const int LEAST_EQUIPMENT = 4, WRONG_NAME = 901020808, NAME = 900992189;

    /// <summary>
    /// Class part of the icon sprite names that SetIcons builds. A class without an entry gets an
    /// empty prefix there.
    /// </summary>
    static readonly Dictionary<JobType_e, string> s_prefixes = new()
    {
        [JobType_e.Warrior] = "wa", [JobType_e.Archer] = "ar", [JobType_e.Cleric] = "cl", [JobType_e.Academic] = "ac",
        [JobType_e.Slayer] = "sl", [JobType_e.Sorceress] = "so",
    };

    /// <summary>
    /// Rotation of the model when customizing opened. The player can spin the model, so
    /// coCloseCustomize turns it back to this value.
    /// </summary>
    Quaternion m_orgModelRotate = Quaternion.Identity;

    /// <summary>
    /// Asking for the mode that is already active changes no step, but still starts the routine
    /// that sets the panels.
    /// </summary>
    void SetCustomizeMode(bool bValue)
    {
        float delay = 0;
        if (bValue && !IsCustomizeMode)
        {
            // The step changes before OpenCustomize runs, because OnCheckInput and
            // coCheckModelAnim test IsCustomizeMode and would skip their work in the old step.
            m_eStep = eSTEP.Customize;
            OpenCustomize();
            OnViewEffect(null);
        }
        else if (!bValue && IsCustomizeMode)
        {
            // Closing keeps the customize panel until the model has had time to turn back; opening
            // swaps the panels after one frame.
            delay = MODEL_ROTATE_TIME;
            m_eStep = eSTEP.Select;
            CloseCustomize();
            OnViewEffect(m_goCharacter);
        }
        StartRoutine(coWaitForEffect(delay, bValue));
    }

    IEnumerator coWaitForEffect(float delay, bool bValue)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        else yield return null;
        (m_objSelect.Active, m_objCustomize.Active) = (!bValue, bValue);
    }

    /// <summary>
    /// Needs m_characterMeta, which OnCreate has checked before it switches the mode. The model is
    /// fetched first because its rotation, its animation check and ResetCustomize depend on it.
    /// </summary>
    void OpenCustomize()
    {
        MessageSender.Instance.LobbyInputLock(true);
        m_inputName.Value = "";
        m_goCharacter = Manager.GetModel(m_characterMeta!.Meta_id);
        m_orgModelRotate = m_goCharacter?.LocalRotation ?? Quaternion.Identity;
        StartRoutine(coCheckModelAnim());
        SetIcons();
        ResetCustomize();
        Manager.RotateTarget2(m_eJob, m_eSex, m_characterMeta.Meta_id);
        Manager.SetZoom(true, m_characterMeta.Meta_id);
        // The name was emptied above, so this reports SHAPE_AND_NAME as the open requirement until
        // something is typed.
        OnCheckInput();
        m_btnCreate.Text = LocalizeText.Translation(CREATE);
        m_lbTop.Text = LocalizeText.Translation(SHAPE_AND_NAME);
        OnSetObserver(false);
    }

    /// <summary>Lets the player rotate the model once its animation has ended.</summary>
    IEnumerator coCheckModelAnim()
    {
        ClipPlayer? player = m_goCharacter?.Get<ClipPlayer>();
        // A model without this animation would keep the routine waiting forever.
        while (player?[PlayerView.ANIM_IDLE] is not null && !player.IsPlaying(PlayerView.ANIM_IDLE) && IsCustomizeMode) yield return null;
        // The step is tested again because it may have changed while the loop waited. The unlock
        // below stands outside the test, so the lock from OpenCustomize ends in both cases.
        if (IsCustomizeMode)
        {
            m_spinModel.Target = m_goCharacter;
            m_inputName.Selected = true;
        }
        MessageSender.Instance.LobbyInputLock(false);
    }

    void CloseCustomize()
    {
        MessageSender.Instance.LobbyInputLock(true);
        // Released before the model turns back, so that dragging doesn't work against
        // coCloseCustomize.
        m_spinModel.Target = null;
        m_lbTop.Text = LocalizeText.Translation(SHAPE);
        OnSetButton(m_eSex != 0 ? 0 : MAN_OR_WOMAN, LocalizeText.Translation(SHAPE));
        ResetCustomize();
        StartRoutine(coCloseCustomize());
    }

    /// <summary>
    /// Turns the model back within MODEL_ROTATE_TIME. At t = 0.15 of 0.3 seconds the Slerp factor
    /// is 0.5.
    /// </summary>
    IEnumerator coCloseCustomize()
    {
        Quaternion from = m_goCharacter?.LocalRotation ?? Quaternion.Identity;
        for (float t = 0; t < MODEL_ROTATE_TIME; t += Clock.Delta)
        {
            m_goCharacter?.LocalRotation = Quaternion.Slerp(from, m_orgModelRotate, t / MODEL_ROTATE_TIME);
            yield return null;
        }
        // The loop ends without a step at factor 1, so the exact rotation is set here.
        m_goCharacter?.LocalRotation = m_orgModelRotate;
        // Unlocks before the row is tested, because OnOpen sets m_characterMeta to null and the
        // early exit would otherwise leave the input locked.
        MessageSender.Instance.LobbyInputLock(false);
        if (m_characterMeta is not { } row) yield break;
        Manager.RotateTarget2(m_eJob, m_eSex, row.Meta_id);
        Manager.SetZoom(false, row.Meta_id);
        OnSetObserver(true);
    }

    /// <summary>
    /// Builds names such as "hair_wa_w1" for the first hairstyle of a female Warrior. The lists
    /// count from 0, the sprite names from 1.
    /// </summary>
    void SetIcons()
    {
        if (m_characterMeta is not { } row) return;
        string look = $"{s_prefixes.GetValueOrDefault(row.JobType, "")}_{(row.Sex == sex_e.female ? "w" : "m")}";
        for (int k = 0; k < m_sprHairIcon.Count; k++) m_sprHairIcon[k].SpriteName = $"hair_{look}{k + 1}";
        for (int k = 0; k < m_sprClothIcon.Count; k++) m_sprClothIcon[k].SpriteName = $"wear_{look}{k + 1}";
    }

    /// <summary>
    /// Returns to hair 0, cloth 0, no costume and the default colours of the row. It runs when
    /// customizing opens and closes, and for the reset button.
    /// </summary>
    void ResetCustomize()
    {
        if (m_characterMeta is not { } row) return;
        if (m_goCharacter is not null) m_listEquipItems = Manager.EquipParts(m_goCharacter, row, null, 0, 0);
        m_Hair.SetDefault(row.HairColor);
        m_Eye.SetDefault(row.EyeColor);
        m_Skin.SetDefault(row.SkinColor);
        // The tabs are set without events, since EquipParts above has already dressed the model
        // and the handlers would dress it again.
        foreach (UIToggleGroup tabs in (UIToggleGroup[])[m_tabCostume, m_tgHairTypes, m_tgClothTypes]) tabs.Check(0, bUseEvent: false);
        ApplyCustomize();
    }

    /// <summary>
    /// Picks each index from 0 to Count - 1 and leaves the costume tab as it is. Nothing here calls
    /// Dress, so new hair and clothes reach the model through the handlers of the toggle groups.
    /// </summary>
    void RandomCustomize()
    {
        foreach (Customize picker in Pickers) picker.SetDefault(App.Random.Next(picker.Count));
        m_tgHairTypes.Check(App.Random.Next(m_tgHairTypes.Count));
        m_tgClothTypes.Check(App.Random.Next(m_tgClothTypes.Count));
        ApplyCustomize();
    }

    /// <summary>
    /// Has to follow each EquipParts as well as each colour change, so that the parts now worn get
    /// the picked colours.
    /// </summary>
    void ApplyCustomize()
    {
        m_goCharacter?.GetBelow<UnitRender>()?.OnUnitColor(m_Hair.RealColor, m_Eye.RealColor, m_Skin.RealColor);
        // A click on a colour or hairstyle has taken the focus away from the name.
        if (UiCamera.Touch is not null && IsCustomizeMode && m_objCustomize.Active) m_inputName.Selected = true;
    }

    [Bound]
    void OnStepHair(int by) => Step(m_Hair, by);

    [Bound]
    void OnStepEye(int by) => Step(m_Eye, by);

    [Bound]
    void OnStepSkin(int by) => Step(m_Skin, by);

    /// <summary>Selects the colour next to the current one.</summary>
    void Step(Customize picker, int by)
    {
        // Index + by can leave the list, for example 0 - 1 = -1 at the first colour, so the sum
        // goes through ToColorIndex before it is used.
        picker.SetDefault(picker.ToColorIndex(picker.Index + by));
        ApplyCustomize();
    }

    /// <summary>
    /// A toggle that is switched off reports false and is ignored, so one change dresses the model
    /// once. The new index comes from the event, the other two from their groups.
    /// </summary>
    void OnChangeHair(int index, bool value)
    {
        if (value) Dress(m_tabCostume.SelectedIndex, index, m_tgClothTypes.SelectedIndex);
    }

    void OnChangeCloth(int index, bool value)
    {
        if (value) Dress(m_tabCostume.SelectedIndex, m_tgHairTypes.SelectedIndex, index);
    }

    void OnChangeCostume(int nIndex, bool bValue)
    {
        if (bValue) Dress(nIndex, m_tgHairTypes.SelectedIndex, m_tgClothTypes.SelectedIndex);
    }

    /// <summary>
    /// A costume index without an entry gives null, the same value that ResetCustomize passes for
    /// no costume. The returned list is kept because OnCreate sends it.
    /// </summary>
    void Dress(int costume, int hair, int cloth)
    {
        m_listEquipItems = Manager.EquipParts(m_goCharacter, m_characterMeta, m_dicPreviewCostumeList.GetValueOrDefault(costume), hair, cloth);
        ApplyCustomize();
    }

    void OnSelectedColor(Customize picker, Node swatch)
    {
        if (!picker.SelectItem(swatch)) return;
        picker.Refresh();
        ApplyCustomize();
    }

    /// <summary>
    /// Passes 0 when nothing is missing, otherwise the id of the text for what is missing. A single
    /// space counts as input here; OnCreate trims the name before it checks it.
    /// </summary>
    void OnCheckInput()
    {
        if (IsCustomizeMode) OnSetButton(m_inputName.Value.Length > 0 ? 0 : SHAPE_AND_NAME, "");
    }

    void OnCreate()
    {
        if (m_eSex == 0 || m_characterMeta is not { } row) return;
        if (!IsCustomizeMode)
        {
            SetCustomizeMode(true);
            return;
        }
        // The trimmed name is written back to the field, so the player sees the name that is
        // checked and sent.
        string name = m_inputName.Value = m_inputName.Value.Trim();
        ConfigManager.Config config = ConfigManager.Instance.config;
        // A result of 0 means that the name is accepted. Only the minimum is passed, because
        // Initialize has set the maximum as the field's CharacterLimit.
        if (UtilStream.isVaildName(name, config.pc_name_length_min) != 0)
        {
            MsgBoxUI.Show("", LocalizeText.Translation(WRONG_NAME, LocalizeText.Translation(NAME), config.pc_name_length_min, config.pc_name_length_max));
            return;
        }
        // A name that belongs to a townsperson is answered here with the text for a duplicate
        // name, and no request is sent.
        if (MetaFunc.IsTownsperson(name))
        {
            MsgBoxUI.Show("", LocalizeText.Translation((int)ResultCode_e.FRONT_DUP_NAME));
            return;
        }
        // The pattern also fails for null, so the call below gets a list with at least
        // LEAST_EQUIPMENT items.
        if (m_listEquipItems is not { Count: >= LEAST_EQUIPMENT })
        {
            Debug.Log("Too little to wear: ", string.Join(", ", m_listEquipItems ?? []));
            return;
        }
        ServiceManager.SendEvent("01_Character ID");
        Manager.CreateCharacter(name, row.Meta_id, m_Hair.Index, m_Eye.Index, m_Skin.Index, m_listEquipItems);
    }
}
