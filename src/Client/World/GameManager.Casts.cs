/*
 * Runs the short actions of planting a seed, composting a crop and helping up a stunned player.
 * Each public method passes its own routine field and an iterator to Cast, which puts the player
 * into the gathering state, shows the bar and starts the iterator. The iterators all come from
 * coCast and differ in their sounds and final callback. That callback sends the request, and it
 * runs only if the time has run out and the player still exists.
 */
using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using gimmick_meta;
using item_meta;
using minigame_meta;

namespace Ardo.World;

// Short actions with a progress bar. The server is informed only if nothing has interrupted them.
public sealed partial class GameManager
{
    /// <summary>
    /// Shared by the gathering state, the bar and the wait in coCast, so that all three last
    /// equally long.
    /// </summary>
    const float CAST_SECONDS = 1;
    const int SOWING = 57114, FEEDING = 57115;

    /// <summary>
    /// One field for each action, so a new cast stops only an earlier run of the same kind.
    /// </summary>
    Routine? m_coCropGather, m_coCropCompost, m_coDeliveryKingRevival;

    static ConfigManager.Config Config => ConfigManager.Instance.config;

    /// <summary>Plants a seed.</summary>
    public void OnCropGather(item_data itemMeta, int nCropInstantId) =>
        Cast(ref m_coCropGather, nCropInstantId, SOWING, CoCropGather(itemMeta, nCropInstantId));

    public void OnCropCompost(long itemDbId, int nCropInstantId) =>
        Cast(ref m_coCropCompost, nCropInstantId, FEEDING, CoCropCompost(itemDbId, nCropInstantId));

    /// <summary>Whether the player can help this unit up: only another player who is stunned, and only in the mini-game delivery king.</summary>
    public static bool CanHelpUp(UnitController unit) =>
        unit is OtherPCController and not PCController && unit.p_UnitData.IsStun && World.IsMiniGame
        && MetaTable.Instance.Get<minigame_data>(World.ZoneMetaData?.Zone_ex_meta_id ?? 0)?.Type == minigame_type.pet;

    /// <summary>Helps a stunned player up in the mini-game delivery king.</summary>
    public void OnDeliveryKingRevival(int nTargetUserId)
    {
        if (UnitManager.Instance?.GetUnit(nTargetUserId) is not { } fallen || !CanHelpUp(fallen)) return;
        Cast(ref m_coDeliveryKingRevival, nTargetUserId, Config.minigame.delivery.casting_meta_id, CoDeliveryKingRevival(nTargetUserId));
    }

    static IEnumerator CoCropGather(item_data seed, int crop) =>
        coCast(crop, Config.Sound.Cultivation_Sound_Seed_progress, Config.Sound.Cultivation_Sound_Seed_complete, _ =>
        {
            // The farm data keeps the id of the seed, while the request carries its Extra_value.
            DataManager.Instance.Access<Farm>().FarmSeedMetaId = seed.Meta_id;
            NetworkManager.Instance?.cq_making_add(making_type_e.farm, seed.Extra_value, crop);
        });

    static IEnumerator CoCropCompost(long itemDbId, int crop) =>
        coCast(crop, Config.Sound.Cultivation_Sound_Compost_progress, Config.Sound.Cultivation_Sound_Compost_complete,
            _ => NetworkManager.Instance?.cq_use_compost_item(itemDbId, crop));

    static IEnumerator CoDeliveryKingRevival(int fallen) =>
        coCast(fallen, null, null, pc => NetworkManager.Instance?.cq_minigame_delivery_cure(fallen, pc.p_UnitData.InstantID));

    /// <summary>
    /// The field is passed by reference so that the next cast finds the new routine there and can
    /// stop it. If the player or the target is missing, nothing happens, because the body of an
    /// iterator doesn't run until it is started.
    /// </summary>
    void Cast(ref Routine? running, int targetId, int text, IEnumerator steps)
    {
        if (UnitManager.Instance is not { PC: { } pc } units || units.GetUnit(targetId) is not { } target) return;
        // Has to come before the routine starts: coCast takes a player who isn't gathering as
        // interrupted.
        pc.p_UnitState.GatherMode(GimmickType_e.Sampling, CAST_SECONDS, LogicFunc.GetTargetDir(target.p_Transform.Position, pc.p_Transform.Position));
        MessageSender.Instance.GameProgressBar(CAST_SECONDS, LocalizeText.Translation(text));
        // A stopped run doesn't reach its callback, so restarting an unfinished cast leads to one
        // request, not two.
        running?.Stop();
        running = StartRoutine(steps);
    }

    static IEnumerator coCast(int targetId, string? workSound, string? endSound, Action<PCController> complete)
    {
        PlaySound(workSound, bLoop: true);
        // The time is updated before the state is checked. The gathering state ends in the same frame, which would otherwise count as an interruption.
        float left = CAST_SECONDS;
        while ((left -= Clock.Delta) > 0 && UnitManager.Instance?.PC?.p_UnitState.IsGather() == true) yield return null;
        // Reached after an interruption too, so the looping sound ends in both cases.
        if (workSound is not null) SoundManager.ImediateStopActivateActionSound(UnitManager.Instance?.GetUnit(targetId));
        // Time left means that the gathering state ended early: an interruption after 0.4 seconds
        // leaves 0.6. With 0.01 left and a frame of 0.02, the result is -0.01 and the cast counts
        // as complete.
        if (left > 0 || UnitManager.Instance?.PC is not { } pc)
        {
            MessageSender.Instance.GameProgressBarHide();
            yield break;
        }
        PlaySound(endSound, bLoop: false);
        complete(pc);

        void PlaySound(string? sound, bool bLoop)
        {
            // The target is looked up for each sound. If it has disappeared, the sound is skipped
            // but the cast goes on.
            if (sound is not null && UnitManager.Instance?.GetUnit(targetId) is { } target)
                SoundManager.Instance?.PlayActivateActionSound(sound, target, bLoop);
        }
    }
}
