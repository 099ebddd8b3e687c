/*
 * Fills the result screen from one parameter, which the processor builds when the server reports
 * the game complete. Set shows victory or defeat from the player's own point of view, and UserOf
 * turns each player's points into a reward. Gold and event points come from the client's tables,
 * not from the server's message. Set also acquires the result stage, which Destroy must dispose
 * of.
 */
using Ardo.Data;
using Ardo.Options;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define;
using reward_meta;

namespace Ardo.Content;

/// <summary>The result of hide-and-seek: which side has won, and the rewards.</summary>
public sealed class HideAndSeekResultUI : UIBase2D, IUIParam<HideAndSeekResultUI.HideAndSeekGameResultParam>
{
    const int WON = 23524, LOST = 23527, RUNNERS = 23525, TAGGERS = 23526;

    public Node m_objWin = null!, m_objLose = null!;
    public Sprite[] m_sprIcons = [];
    public Label m_lbWinner = null!, m_lbLoser = null!;
    public RowPool<User> m_users = null!;

    ResultStage? m_stage;

    /// <summary>
    /// IsWin and IsTagger describe the player at this client; the role of each listed player is in
    /// his own data.
    /// </summary>
    public readonly record struct HideAndSeekGameResultParam(IReadOnlyList<HideAndSeekUserData> userList, bool IsWin, bool IsTagger);

    /// <summary>A player and his reward.</summary>
    public readonly record struct User(HideAndSeekUserData Data, int Gold, int EventPoint);

    public override eUI_TYPE GetUIType() => eUI_TYPE.HideAndSeekGameResult;

    /// <summary>
    /// Leaves the mini game through the same method as the bound handler.
    /// </summary>
    public override eBACK_TYPE Back()
    {
        OnLeaveDungeon();
        return eBACK_TYPE.FALSE;
    }

    public void Set(HideAndSeekGameResultParam param)
    {
        (m_objWin.Active, m_objLose.Active) = (param.IsWin, !param.IsWin);
        ConfigManager.Minigame_Sound sounds = ConfigManager.Instance.config.minigame.minigame_sound;
        SoundManager.Instance?.PlayMainAudio(param.IsWin ? sounds.result_success : sounds.result_fail, MainAudioType.UI, usePatch: true);
        foreach (Sprite icon in m_sprIcons) icon.SpriteName = HideAndSeekUserSlot.IconOf(param.IsTagger);
        // Both labels get the same text, since only one of the two panels is active. It names the
        // player's own side, so a seeker who loses reads the defeat text with the seekers' name.
        m_lbWinner.Text = m_lbLoser.Text = LocalizeText.Translation(param.IsWin ? WON : LOST, LocalizeText.Translation(param.IsTagger ? TAGGERS : RUNNERS));
        m_users.Fill([.. param.userList.Select(UserOf)]);
        // There may be no stage; the list and texts are complete without it.
        m_stage = ResultStage.Find();
        m_stage?.ShowPlayer();
    }

    public override void Destroy()
    {
        m_stage?.Dispose();
        m_stage = null;
    }

    [Bound]
    void OnLeaveDungeon() => MiniGameManager.Instance.OnLeaveMinigame();

    static User UserOf(HideAndSeekUserData user)
    {
        // A score without a matching reward gives an empty list, so gold and event points both
        // become 0.
        List<reward_type_value> gains = GetRewardMeta(user.Point)?.Reward_type_value_list ?? [];
        return new(user, Of(RewardType_e.gold), Of(RewardType_e.event_point));

        // Takes only the first gain of a type and doesn't add up several: with gold entries of 100
        // and 50 the result is 100.
        int Of(RewardType_e type) => (int)(gains.Find(gain => gain.Type == type)?.Value ?? 0);
    }

    /// <summary>Returns the reward for a score: that of the last table row whose maximum equals the score.</summary>
    static reward_data? GetRewardMeta(int nScore) =>
        MetaTable.Instance.Get<reward_data>(
            DataManager.Instance.Access<MiniGame>().MiniGameMeta?.Rewards?.FindLast(reward => reward.Max_value == nScore)?.Reward_meta_id ?? 0);
}
