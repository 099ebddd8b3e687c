using Ardo.Companions;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using emoticon_meta;
using gesture_meta;
using gimmick_meta;
using skill_meta;

namespace Ardo.Social;

// The panels with emoticons and gestures beside the chat.
public sealed partial class ChatMainHudUI
{
    const int NO_PET = 900977315, FISHING = 50156, MINING = 50157, BUSY = 50158, SEATED = 50159;

    public Toggle m_tgEmoji = null!, m_tgGesture = null!;
    public Node m_objEmoji = null!, m_objGesture = null!;
    public List<SocialBtn> m_listEmoji = [], m_listGesture = [];

    /// <summary>Buttons for the gestures of the player's pet.</summary>
    public PetGesture m_objPetGesture = null!;

    /// <summary>Whether the player has a pet with him that has reached the level for gestures, and the zone allows pets.</summary>
    internal static bool HasTricks =>
        Items.ItemManager.GetElement(PetManager.OwnPetDbId, out Item.Element pet) && pet.Level >= (PetManager.RowOf(pet.Meta)?.Gesture_openLevel ?? 0)
        && DataManager.Instance.Access<Data.World>().ZoneMetaData?.Pet == true;

    /// <summary>A button for an emoticon, shown as a picture, or for a gesture, shown by its name.</summary>
    public sealed class SocialBtn
    {
        public Button m_btn = null!;
        public Sprite? m_sprite;
        public Label? m_lbName;

        Action<int>? m_acTion;

        public int MetaId { get; private set; }

        /// <summary>Assigns an emoticon or gesture to the button; 0 hides it.</summary>
        public void Set(int nMetaId, Action<int> acTion)
        {
            (MetaId, m_acTion, m_btn.Active) = (nMetaId, acTion, nMetaId != 0);
            m_btn.Clicked.Add(OnClickFun);
            m_sprite?.SpriteName = Chat.GetEmoticonSpriteName(MetaTable.Instance.Get<emoticon_data>(nMetaId));
            m_lbName?.Text = MetaTable.Instance.Get<skill_data>(nMetaId)?.Meta_name ?? "";
        }

        void OnClickFun() => m_acTion?.Invoke(MetaId);
    }

    /// <summary>Fills the buttons with the character's emoticons and gestures. An empty panel can't be opened.</summary>
    public void SetSocial()
    {
        SocialManager? social = SocialManager.Instance;
        for (int i = 0; i < m_listEmoji.Count; i++) m_listEmoji[i].Set(social?.GetEmoticonMetaId(i) ?? 0, OnClickEmoji);
        for (int i = 0; i < m_listGesture.Count; i++) m_listGesture[i].Set(social?.GetGestureSkill(gesturetype_e.Normal, i) ?? 0, OnClickGesture);
        (m_tgEmoji.Active, m_tgGesture.Active) = (social?.GetEmoticonCount() > 0, social?.GetGestureSkill(gesturetype_e.Normal, 0) > 0);
    }

    /// <summary>Closes the open panel. Returns whether one was open.</summary>
    public bool Close()
    {
        bool open = m_tgEmoji.Value || m_tgGesture.Value;
        m_tgEmoji.Value = m_tgGesture.Value = false;
        return open;
    }

    /// <summary>Whether the player can make a gesture now. If he can't, tells him why.</summary>
    public static bool CanGesture()
    {
        if (UnitManager.Instance?.PC is not { p_UnitState: var state } pc) return false;
        int refusal = state.IsFishing() ? FISHING
            : state.IsSit() || state.IsChairSit() ? SEATED
            : state.IsGather() ? DataManager.Instance.Access<Farm>().GatherType == GimmickType_e.Mining ? MINING : BUSY
            : state.IsSkill() && pc.p_UnitSkill.SkillMetaData is { SkillType: not SkillType_e.Gesture } ? BUSY
            : 0;
        if (refusal != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(refusal));
        return refusal == 0;
    }

    void InitializeSocial()
    {
        m_objPetGesture.Initialize(OnClickPetGesture);
        m_objPetGesture.Node.Active = true;
        m_tgEmoji.Changed.Add(OnChangeEmoji);
        m_tgGesture.Changed.Add(OnChangeGesture);
        SetSocial();
    }

    void OnChangeEmoji() => ShowPanel(m_tgEmoji, m_tgGesture);

    void OnChangeGesture()
    {
        if (m_tgGesture.Value && !CanGesture()) m_tgGesture.Set(false, notify: false);
        else ShowPanel(m_tgGesture, m_tgEmoji);
    }

    void ShowPanel(Toggle changed, Toggle other)
    {
        if (changed.Value) other.Set(false, notify: false);
        (m_objEmoji.Active, m_objGesture.Active) = (m_tgEmoji.Value, m_tgGesture.Value);
        ShowTricks();
        m_objLines.Active = !m_tgEmoji.Value && !m_tgGesture.Value;
        MessageSender.Instance.MenuShowEmoticon(!m_objLines.Active);
    }

    /// <summary>Dims the buttons for the pet's gestures while there is no pet that knows any.</summary>
    void ShowTricks() => m_objPetGesture.m_listGesture.ForEach(static trick => trick.Alpha = HasTricks ? 1 : 0.5f);

    void OnClickEmoji(int nMetaId) => NetworkManager.Instance?.cq_emoticon(nMetaId);

    void OnClickPetGesture(int nIndex)
    {
        if (!HasTricks) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_PET));
        else if (CanGesture()) NetworkManager.Instance?.cq_pet_gesture(nIndex);
    }

    void OnClickGesture(int nMetaId)
    {
        if (CanGesture()) InputManager.Instance?.InputGestureSlot(nMetaId);
    }
}
