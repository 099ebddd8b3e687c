using Ardo.Net;
using Ardo.World;
using gesture_meta;

namespace Ardo.Social;

// Gestures of the character and his pet for a photo.
public sealed partial class PictureUI
{
    public List<GestureButton> m_listGesture = [];

    /// <summary>The pet's gestures; hidden if the player has no pet that can make any.</summary>
    public PetGesture m_objPetGesture = null!;

    void InitializeGestures()
    {
        int[] ids = SocialManager.Instance?.GetAllGesutreSkillByType(gesturetype_e.Normal) ?? [];
        for (int i = 0; i < m_listGesture.Count; i++) m_listGesture[i].Set(ids.ElementAtOrDefault(i), OnClickGesture);
        m_objPetGesture.Initialize(OnClickPetGesture);
        m_objPetGesture.Node.Active = ChatMainHudUI.HasTricks;
    }

    static void OnClickPetGesture(int nIndex)
    {
        if (ChatMainHudUI.CanGesture()) NetworkManager.Instance?.cq_pet_gesture(nIndex);
    }

    void OnClickGesture(int nMetaId)
    {
        if (ChatMainHudUI.CanGesture()) InputManager.Instance?.InputGestureSlot(nMetaId);
    }
}
