/*
 * Fills the picture window's buttons with the normal gestures and plays the one clicked if the
 * chat HUD's check allows it.
 */
using Ardo.Social;
using gesture_meta;

namespace Ardo.World;

// What the character does for the picture.
public sealed partial class PictureUI
{
    public List<GestureButton> m_listGesture = [];

    void InitializeGestures()
    {
        int[] ids = SocialManager.Instance?.GetAllGesutreSkillByType(gesturetype_e.Normal) ?? [];
        // Buttons beyond the last id get 0.
        for (int i = 0; i < m_listGesture.Count; i++) m_listGesture[i].Set(ids.ElementAtOrDefault(i), OnClickGesture);
    }

    void OnClickGesture(int nMetaId)
    {
        if (ChatMainHudUI.CanGesture()) InputManager.Instance?.InputGestureSlot(nMetaId);
    }
}
