using Ardo.Assets;
using Ardo.Items;
using gimmick_meta;
using item_meta;

namespace Ardo.World;

// The player's pet helps him to gather plants and ore.
public sealed partial class PetHandler
{
    const string FOUND_MORE = "bundle/effect/prefabs/ui_new/fx_ui_pet/fx_ui_pet_001", FOUND = "bundle/effect/prefabs/ui_new/fx_ui_pet/fx_ui_pet_002";
    const string DIGS = "bundle/effect/prefabs/ui_new/fx_ui_pet/fx_ui_pet_003";
    const float ABOVE = 0.2f, SHOWN = 2;

    Routine? m_coGathering, m_coResult;
    Node? m_objDigging, resultEffect;

    /// <summary>Meta id of the object at which the player's pet is helping; 0 for none.</summary>
    public int GimmickMetaId { get; private set; }

    /// <summary>Sends the player's pet to help him gather, if it can help with this kind of object.</summary>
    public void HelpAt(GimmickController gimmick, float fCastingTime)
    {
        if (gimmick.p_GimmickMetaData is not { } row || UnitManager.Instance?.PC is not { } pc) return;
        if (KindOf(ItemManager.GetItemMeta(pc.p_UnitData.PetDbId)) is not 0 and var kind && kind == row.Type)
            MoveToGimmick(row.Meta_id, gimmick.p_Transform.Position, fCastingTime);
    }

    /// <summary>Sends the player's pet to a place, where it digs until the player has finished.</summary>
    public void MoveToGimmick(int nGimmickMetaId, Vector3 vPosition, float fCastingTime)
    {
        EndGathering();
        GimmickMetaId = nGimmickMetaId;
        m_coGathering = StartRoutine(coMoveToGimmick(vPosition, fCastingTime));
    }

    /// <summary>Shows an effect above the pet for a moment: one for the normal result, or one for additional items from the pet.</summary>
    public void ShowGatheringResult(bool bPetEffect)
    {
        m_coResult?.Stop();
        resultEffect.Live()?.Destroy();
        m_coResult = StartRoutine(FollowPet(bPetEffect));
    }

    protected override void Start() => _ = MessageManager.Instance?.Listen<Message.GameEquipAuto>(message =>
    {
        if (GimmickMetaId != 0 && OwnAgent is not null) ShowGatheringResult(message.petEffect);
    });

    /// <summary>Returns the kind of object at which a pet can help; 0 for none.</summary>
    public static GimmickType_e KindOf(item_data? pet) => pet?.Item_type switch
    {
        ItemType_e.PetCat => GimmickType_e.Sampling,
        ItemType_e.PetDog => GimmickType_e.Mining,
        _ => 0,
    };

    static Node? Show(string strPath, Vector3 vPosition)
    {
        Node? effect = RuntimeObjectManager.Instance?.Instantiate<Node>(strPath, usePatch: true);
        effect?.Position = vPosition + (Vector3.UnitY * ABOVE);
        return effect;
    }

    IEnumerator coMoveToGimmick(Vector3 vPosition, float fCastingTime)
    {
        OwnAgent?.ChangeGimmickMoveState(vPosition);
        float walked = 0;
        for (; OwnAgent is { IsGimmickMoveState: true }; walked += Clock.Delta) yield return null;
        if (OwnAgent is { } pet)
        {
            pet.AnimationUnderground();
            m_objDigging = Show(DIGS, pet.GetPetPosition());
            for (float left = fCastingTime - walked; left > 0; left -= Clock.Delta) yield return null;
        }
        m_objDigging.Live()?.Destroy();
        OwnAgent?.ChangeWaitState();
    }

    IEnumerator FollowPet(bool bPetEffect)
    {
        resultEffect = Show(bPetEffect ? FOUND_MORE : FOUND, default);
        for (float left = SHOWN; left > 0 && OwnAgent is { } pet && resultEffect.Live() is { } effect; left -= Clock.Delta)
        {
            effect.Position = pet.GetPetPosition() + (Vector3.UnitY * ABOVE);
            yield return null;
        }
        resultEffect.Live()?.Destroy();
        GimmickMetaId = 0;
    }

    void EndGathering()
    {
        m_coGathering?.Stop();
        m_coResult?.Stop();
        m_objDigging.Live()?.Destroy();
        resultEffect.Live()?.Destroy();
        GimmickMetaId = 0;
    }
}
