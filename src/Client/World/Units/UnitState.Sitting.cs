using Ardo.Data;
using costume_meta;
using item_meta;
using unit_meta;

namespace Ardo.World;

// Sitting on the ground, or on a chair that belongs to a costume.
public sealed partial class UnitState
{
    /// <summary>How much lower the head is than when the character stands, in metres: while sitting on the ground, and on a chair.</summary>
    const float ON_THE_GROUND = 0.62f, ON_A_CHAIR = 0.33f;

    /// <summary>Metres by which the unit's head is lower than when it stands.</summary>
    public float SeatDepth => IsStaySeated() ? ON_THE_GROUND : IsChairSit() ? ON_A_CHAIR : 0;

    /// <summary>Whether the unit sits on the ground and isn't getting up yet.</summary>
    public bool IsStaySeated() => IsSit() && Param<SitParam>() is not { bSit: false };

    /// <summary>Sits down on the chair of this costume, or gets up if the costume id is unknown.</summary>
    public void ChangeChair(int nCostumeMetaId)
    {
        if (m_Owner is not { } unit) return;
        if (MetaTable.Instance.Get<costume_data>(nCostumeMetaId) is { } row)
        {
            unit.p_UnitAgent.MoveStop();
            ChangeState(eSTATE.ChairSit);
            if (IsChairSit()) unit.p_UnitParts?.SetPartsItem(row.Item_meta_chair_id, unit.p_UnitData.Sex);
        }
        else if (IsChairSit()) ChangeState(eSTATE.Idle);
        (unit as OtherPCController)?.OnChair();
    }

    void BeginSit()
    {
        m_Owner!.p_UnitAgent.MoveStop();
        SitParam? param = Param<SitParam>();
        if (param?.bBegin != true) Play(AniType_e.Sit_Loop, FADE, bLoop: true);
        else Play(param.bSit ? AniType_e.Sit_Start : AniType_e.Sit_End, FADE);
    }

    bool GoOnSitting()
    {
        if (IsPlaying) return true;
        if (!IsStaySeated()) return false;
        Play(AniType_e.Sit_Loop, FADE, bLoop: true);
        return true;
    }

    /// <summary>Removes the chair. Called whenever the sitting state ends, for any reason.</summary>
    static void EndChair(UnitController unit) => unit.p_UnitParts?.RemovePartsItem(EquipType_e.Chair);
}
