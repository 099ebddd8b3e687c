/*
 * Shows the final ranking after the song. The processor sorts the entries by rank and passes them
 * to Set, which fills the list, words the player's own place, and puts the dancers on a stage with
 * the dance's start animation. The stage belongs to this window, so Set and Destroy both dispose
 * of it.
 */
using Ardo.Data;
using Ardo.Options;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_minigame;
using minigame_meta;

namespace Ardo.Content;

/// <summary>The result of "funkyfunky": the ranking, and the player's character in a pose.</summary>
public sealed class FunkyFunkyResultUI : UIBase2D, IUIParam<FunkyFunkyResultUI.Param>
{
    const int PLACE = 89110;

    /// <summary>Text ids for the first three ranks.</summary>
    static readonly int[] s_places = [89107, 89108, 89109];

    public RowPool<minigame_player_rank_info> m_gridRank = null!;
    public Label m_lbPlace = null!, m_lbTitle = null!;
    public Button m_btnLeave = null!;

    ResultStage? m_stage;

    public override eUI_TYPE GetUIType() => eUI_TYPE.FunkyFunkyGameResult;

    public override void Destroy()
    {
        m_stage?.Dispose();
        m_stage = null;
    }

    public void Set(Param param)
    {
        List<minigame_player_rank_info> ranks = param.completeMinigame.Rank_infos ?? [];
        m_gridRank.Fill(ranks);
        foreach (minigame_player_rank_info info in ranks) MessageSender.Instance.GameUpdateUnitStatusInMinigame(info.Unit_id, true);
        // Becomes 0 if the own player isn't in the ranking, which leaves the label empty.
        int place = ranks.Find(info => UnitManager.Instance?.IsPc(info.Unit_id) == true)?.Rank ?? 0;
        // Rank 2 takes the text s_places[1], which is 89108. Rank 5 is past the three fixed texts
        // and takes PLACE with 5 as its argument.
        m_lbPlace.Text = place <= 0 ? "" : place <= s_places.Length ? LocalizeText.Translation(s_places[place - 1]) : LocalizeText.Translation(PLACE, place);
        m_lbTitle.Text = DataManager.Instance.Access<MiniGame>().MiniGameMeta?.Title ?? "";
        // Releases the stage of an earlier call before the field is overwritten.
        m_stage?.Dispose();
        m_stage = ResultStage.Find();
        m_stage?.ShowAmong(ranks.Select(info => info.Unit_id), param.animation);
        string music = ConfigManager.Instance.config.minigame.minigame_sound.result_success;
        if (music.Length > 0) SoundManager.Instance?.PlayMainAudio(music, MainAudioType.UI, usePatch: true);
    }

    public override eBACK_TYPE Back()
    {
        OnLeaveDungeon();
        return eBACK_TYPE.FALSE;
    }

    [Bound]
    void OnLeaveDungeon() => MiniGameManager.Instance.OnLeaveMinigame();

    public sealed record Param(sn_minigame_complete completeMinigame, string animation);
}
