using Ardo.Data;
using Ardo.Social;
using gesture_meta;
using skill_meta;

namespace Ardo.World;

// What the character does for the picture.
public sealed partial class PictureUI
{
    const int MINING = 50157, BUSY = 50158, SEATED = 50159;

    public List<GestureButton> m_listGesture = [];

    void InitializeGestures()
    {
        int[] ids = SocialManager.Instance?.GetAllGesutreSkillByType(gesturetype_e.Normal) ?? [];
        for (int i = 0; i < m_listGesture.Count; i++) m_listGesture[i].Set(ids.ElementAtOrDefault(i), OnClickGesture);
    }

    void OnClickGesture(int nMetaId)
    {
        if (CanGesture()) InputManager.Instance?.InputGestureSlot(nMetaId);
    }

    /// <summary>Whoever is busy says why not.</summary>
    static bool CanGesture()
    {
        if (UnitManager.Instance?.PC is not { } pc) return false;
        int refusal = pc.p_UnitState switch
        {
            var state when state.IsSit() => SEATED,
            var state when state.IsGather() => MINING,
            var state when state.IsSkill() && pc.p_UnitSkill.SkillMetaData is { SkillType: not SkillType_e.Gesture } => BUSY,
            _ => 0,
        };
        if (refusal != 0) CommonFunc.ShowFeedbackMessage(LocalizeText.Translation(refusal));
        return refusal == 0;
    }
}
