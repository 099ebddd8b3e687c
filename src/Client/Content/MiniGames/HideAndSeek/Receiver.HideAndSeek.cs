/*
 * Hands the server's hide-and-seek notices to the running game's processor. HideAndSeek is null
 * while another game or none is running, so notices that arrive then are dropped. The answer to
 * hiding needs no processor and goes out through MessageSender instead.
 */
using Ardo.Content;
using ardo_msg_minigame;

namespace Ardo.Net;

// What the server says in a game of hide-and-seek.
public sealed partial class Receiver
{
    static HideAndSeekGameProcessor? HideAndSeek => MiniGameManager.Playing<HideAndSeekGameProcessor>();

    void sn_minigame_hidenseek_runner(sn_minigame_hidenseek_runner notice) => HideAndSeek?.SetRunner(notice.Transform_meta_id);

    void sn_minigame_hidenseek_score(sn_minigame_hidenseek_score notice) => HideAndSeek?.UpdateScore(notice);

    void sa_minigame_hidenseek_hide(sa_minigame_hidenseek_hide answer) => MessageSender.Instance.HideAndSeekHide();

    void sn_minigame_hidenseek_pos(sn_minigame_hidenseek_pos notice) => HideAndSeek?.UpdateUnitPosition(notice.Player_instant_id);
}
