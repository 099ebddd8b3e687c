/*
 * Forwards the server's messages to the running HideAndSeekGameProcessor; while none is running,
 * HideAndSeek is null and the game's state stays untouched. The messages about casting drive
 * IsInteracting: a start can set it, and a cancel or completion clears it. While it is set, the
 * skill slots refuse to act.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_event;
using ardo_msg_minigame;

namespace Ardo.Content;

/// <summary>Handles the server's messages about hide-and-seek.</summary>
sealed class HideAndSeekReceiver : FeatureReceiver
{
    const int USED = 901009681;

    static HideAndSeekGameProcessor? HideAndSeek => MiniGameManager.Playing<HideAndSeekGameProcessor>();

    void sn_minigame_hidenseek_runner(sn_minigame_hidenseek_runner notice) => HideAndSeek?.SetRunner(notice.Transform_meta_id);

    void sn_minigame_hidenseek_score(sn_minigame_hidenseek_score notice) => HideAndSeek?.UpdateScore(notice);

    /// <summary>
    /// The answer's content isn't read: the skill set looks up the player's present transformation
    /// itself.
    /// </summary>
    void sa_minigame_hidenseek_hide(sa_minigame_hidenseek_hide answer) => MessageSender.Instance.HideAndSeekHide();

    void sn_minigame_hidenseek_pos(sn_minigame_hidenseek_pos notice) => HideAndSeek?.UpdateUnitPosition(notice.Player_instant_id);

    /// <summary>
    /// Casting at a unit that isn't a gimmick, or isn't known to the client, counts as not
    /// interacting.
    /// </summary>
    void sn_casting_gimmick_start(sn_casting_gimmick_start notice) =>
        Interact(notice.Caster_instant_id, UnitManager.Instance?.GetUnit(notice.Gimmick_instant_id) is GimmickController);

    void sn_casting_gimmick_cancel(sn_casting_gimmick_cancel notice) => Interact(notice.Caster_instant_id, interacts: false);

    void sn_casting_gimmick_complete(sn_casting_gimmick_complete notice)
    {
        Interact(notice.Caster_instant_id, interacts: false);
        if (HideAndSeek is not { } game) return;
        // A gimmick loses its mark whoever has used it, but only the player who used it himself
        // gets the notice.
        game.RemoveGimmick(notice.Gimmick_instant_id);
        if (UnitManager.Instance?.IsPc(notice.Caster_instant_id) == true) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(USED));
    }

    /// <summary>
    /// Ignores other players' casts. A transformed player is never marked as interacting, so his
    /// slot stays usable for turning back.
    /// </summary>
    static void Interact(int caster, bool interacts)
    {
        if (UnitManager.Instance is { PC: { } pc } units && units.IsPc(caster))
            HideAndSeek?.IsInteracting = interacts && !pc.p_UnitData.IsTransform;
    }
}
