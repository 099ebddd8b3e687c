/*
 * Holds the widgets and the state of the page for a new character and leads it through its steps.
 * OnOpen clears the last visit and starts at StartDirect, the MoveNextStep event brings up the
 * selection panel, and SetCustomizeMode moves between Select and Customize. Initialize connects
 * the buttons, toggle groups and colour pickers to their handlers and subscribes to the rotation
 * events of LobbyManager; Release undoes those subscriptions. Class, sex, meta row, model and worn
 * items are fields, because the handlers of both steps share them.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using character_meta;

namespace Ardo.Lobby;

/// <summary>The lobby page for creating a character: class, appearance and name.</summary>
public sealed partial class LobbyUI_Create : ILobbyPage
{
    const int OUTFIT = 50003, LENGTH = 901020807, WHO = 50047;

    /// <summary>
    /// StartDirect lasts from OnOpen until the MoveNextStep event. After that the page changes
    /// between Select and Customize.
    /// </summary>
    public enum eSTEP
    {
        None = 0,
        StartDirect = 1,
        Select = 2,
        Customize = 3,
    }

    /// <summary>Shows a role of the class with icon and name.</summary>
    public sealed class CharacterRole
    {
        public Sprite? spriteRole;
        public Label? labelRole;

        public void OnSetRole(Role_e role)
        {
            spriteRole?.SpriteName = GameDataFunc.GetRolTypeIcon(role);
            labelRole?.Text = GameDataFunc.GetRolTypeName(role);
        }
    }

    const string SELECT_EFFECT = "bundle/effect/vortels/ui_new/fx_ui_character_select";
    /// <summary>
    /// Seconds for turning the model back. The panel swap on closing waits for the same time, so
    /// both have to use this value.
    /// </summary>
    const float MODEL_ROTATE_TIME = 0.3f;

    /// <summary>
    /// The byte values are divided by 255 to give fractions from 0 to 1, so 186 becomes about 0.73.
    /// The f suffix keeps the division from being an integer one.
    /// </summary>
    static readonly Color s_enabled = new(251 / 255f, 254 / 255f, 173 / 255f), s_disabled = new(186 / 255f, 186 / 255f, 186 / 255f);

    public Node m_objSelect = null!, m_objInfoRoot = null!, m_objCustomize = null!;
    public UIToggleGroup m_tabJob = null!, m_tabSex = null!, m_tabCostume = null!, m_tgHairTypes = null!, m_tgClothTypes = null!;
    public Sprite m_sprJobIcon = null!;
    public Label m_lbJobName = null!, m_lbJobName2 = null!, m_lbDescription = null!, m_inputNameValue = null!, m_lbCreateButton = null!, m_lbTop = null!;
    public UICustomInput m_inputName = null!;
    public List<Label> m_listLbCostumeNames = [];
    public Customize m_Hair = new(), m_Skin = new(), m_Eye = new();
    public Button m_btnReset = null!, m_btnRandom = null!;
    public UIButtonMultiWidget m_btnCreate = null!;
    public WidgetTween m_tweenTopInfo = null!;
    public List<CharacterRole> m_characterRoles = [];
    public List<Sprite> m_sprHairIcon = [], m_sprClothIcon = [];
    public DragTurn m_spinModel = null!;

    readonly Dictionary<int, character_data> m_dicJobCharacterMeta = [];
    /// <summary>
    /// Items of each preview costume, looked up in Dress by the index of the costume tab.
    /// </summary>
    readonly Dictionary<int, List<int>> m_dicPreviewCostumeList = [];

    eSTEP m_eStep;
    JobType_e m_eJob;
    /// <summary>
    /// The value 0 means that no sex is selected yet; OnCreate does nothing in that state.
    /// </summary>
    sex_e m_eSex;
    int m_nJobIndex;
    /// <summary>
    /// m_goCharacter is the model being customized. Closing and releasing the page just drop this
    /// reference, whereas the effect is removed in Release.
    /// </summary>
    Node? m_goCharacter, m_objSelectEffect;
    character_data? m_characterMeta;
    /// <summary>
    /// Result of the latest EquipParts call. OnCreate sends this list, so it has to match what the
    /// model wears.
    /// </summary>
    List<int>? m_listEquipItems;

    public bool IsCustomizeMode => m_eStep == eSTEP.Customize;

    /// <summary>
    /// For use while the lobby is running. Initialize and Release test LobbyManager.Instance
    /// themselves, so they also work without a manager.
    /// </summary>
    static LobbyManager Manager => LobbyManager.Instance!;

    public override ePAGE PageType => ePAGE.Create;

    public override void Initialize()
    {
        // Two neighbouring labels share a number: k = 0 and 1 give 1, k = 2 and 3 give 2.
        for (int k = 0; k < m_listLbCostumeNames.Count; k++) m_listLbCostumeNames[k].Text = $"{LocalizeText.Translation(OUTFIT)} {(k / 2) + 1}";
        m_Hair.ParseColor(TheGlobal.ARR_HAIR_COLOR_HEX);
        m_Skin.ParseColor(TheGlobal.ARR_SKIN_UICOLOR_HEX, TheGlobal.ARR_SKIN_COLOR_HEX);
        m_Eye.ParseColor(TheGlobal.ARR_EYE_COLOR_HEX);
        foreach (Customize picker in Pickers) picker.Initialize();
        InitEventHandler();
        // An effect that already exists is kept, so a repeated call doesn't create a second one.
        m_objSelectEffect ??= RuntimeObjectManager.Instance?.New<Node>(SELECT_EFFECT, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Effect);
        OnViewEffect(null);
        if (LobbyManager.Instance is { } manager)
        {
            // Both subscriptions need their counterpart in Release, or the manager would go on
            // calling a released page.
            manager.actionAutoRotateEnd += OnAutoSelectJob;
            manager.actionSelectRotateEnd += OnEndSelectRotate;
        }
        ConfigManager.Config config = ConfigManager.Instance.config;
        // The field itself enforces the maximum length, so OnCreate passes just the minimum to the
        // name check.
        m_inputName.CharacterLimit = config.pc_name_length_max;
        m_inputNameValue.Text = LocalizeText.Translation(LENGTH, config.pc_name_length_min, config.pc_name_length_max);
        MakeJobDictionary();
    }

    public override void Release()
    {
        base.Release();
        foreach (Customize picker in Pickers) picker.Release();
        m_goCharacter = null;
        RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Effect, m_objSelectEffect, bPool: false);
        m_objSelectEffect = null;
        // The manager may be gone before the page. Cleanup that doesn't need it therefore has to
        // stand above this line.
        if (LobbyManager.Instance is not { } manager) return;
        manager.actionAutoRotateEnd -= OnAutoSelectJob;
        manager.actionSelectRotateEnd -= OnEndSelectRotate;
    }

    /// <summary>
    /// Goes back one step: from customizing to the class selection, and from there to the page for
    /// selecting a character.
    /// </summary>
    public override void Return()
    {
        base.Return();
        if (IsCustomizeMode) SetCustomizeMode(false);
        else Manager.ChangeState(LobbyManager.eSTATE.Select, bUseFade: true);
    }

    public override void Back() => Return();

    /// <summary>
    /// The page object is used again, so everything chosen on an earlier visit is cleared here.
    /// Both panels stay hidden until MoveNextStep.
    /// </summary>
    protected override void OnOpen()
    {
        m_characterMeta = null;
        m_eStep = eSTEP.StartDirect;
        m_dicPreviewCostumeList.Clear();
        m_objSelect.Active = m_objCustomize.Active = false;
        ToggleLeftMenu(false);
        m_lbCreateButton.Text = LocalizeText.SystemTranslation(29);
        (m_eJob, m_eSex) = (0, 0);
        // The tabs are cleared along with m_eJob and m_eSex, so that no tab shows a choice the
        // fields no longer hold.
        m_tabJob.Uncheck();
        m_tabSex.Uncheck();
        Manager.OnActiveLobbyCamera(true);
        Manager.OnBGM(ConfigData.SOUND_LOBBY_BGM);
        m_tweenTopInfo.Reset();
        m_lbTop.Text = LocalizeText.Translation(WHO);
        OnViewEffect(null);
    }

    protected override void OnClose()
    {
        m_goCharacter = null;
        Manager.OnActiveLobbyCamera(false);
        if (m_objSelectEffect is { } effect)
        {
            // The effect is kept for the next opening. Without a parent it doesn't depend on the
            // model it was last shown with.
            effect.SetParent(null);
            (effect.LocalPosition, effect.LocalRotation, effect.Active) = (Vector3.Zero, Quaternion.Identity, false);
        }
        OnSetObserver(false);
    }

    protected override void OnEvent(eEVENT eEvent)
    {
        if (eEvent == eEVENT.MoveNextStep) MoveNextStep();
    }

    /// <summary>
    /// Each access builds a new array of the same three objects. The loops over it cover setup,
    /// release, events and random colours; ResetCustomize and ApplyCustomize name each picker
    /// themselves.
    /// </summary>
    Customize[] Pickers => [m_Hair, m_Skin, m_Eye];

    void InitEventHandler()
    {
        m_btnCreate.Clicked.Add(OnCreate);
        m_btnReset.Clicked.Add(ResetCustomize);
        m_btnRandom.Clicked.Add(RandomCustomize);
        m_inputName.Changed.Add(OnCheckInput);
        m_tgHairTypes.SetEvent(OnChangeHair);
        m_tgClothTypes.SetEvent(OnChangeCloth);
        m_tabJob.SetEvent(OnChangeJob);
        m_tabSex.SetEvent(OnChangeSex);
        m_tabCostume.SetEvent(OnChangeCostume);
        // The loop variable is new in each round, so every handler keeps its own picker.
        foreach (Customize picker in Pickers) picker.SetSelectEvent(swatch => OnSelectedColor(picker, swatch));
    }

    void MoveNextStep()
    {
        // The event counts just once per opening. Without this test a late one would throw the
        // player from Customize back to Select.
        if (m_eStep != eSTEP.StartDirect) return;
        m_eStep = eSTEP.Select;
        m_objSelect.Active = true;
        m_tweenTopInfo.PlayForward();
    }

    /// <summary>Selects the first class after the camera has shown all of them, unless the player has selected one meanwhile.</summary>
    void OnAutoSelectJob() => m_tabJob.ForceCheck(0);

    /// <summary>
    /// Gives back the observer that OpenCustomize and OnClose switch off, once the manager reports
    /// the end of its rotation.
    /// </summary>
    void OnEndSelectRotate() => OnSetObserver(true);
}
