using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using minigame_meta;
using reward_meta;

namespace Ardo.Content;

/// <summary>Details of a mini game: rules, duration and reward, and the button to enter it.</summary>
public sealed class MiniGameUI_Info : MiniGameUI_Opening
{
    const int PLAYERS = 23518, MINUTES = 23519;

    public Label m_lbTitle = null!, m_lbDescription = null!, m_lbPlayerCount = null!, m_lbPlayTime = null!;
    public TextureWidget m_textureGame = null!;

    /// <summary>The reward for the first rank.</summary>
    public RewardItem m_rewardItem = null!;

    minigame_data? m_miniGameMeta;

    protected override int ZoneMetaId => m_miniGameMeta?.Zone_meta_id ?? 0;

    protected override int StepMetaId => m_miniGameMeta?.Meta_id ?? 0;

    protected override int LimitLevel => m_miniGameMeta?.LimitLevel ?? 0;

    public void SetInfo(int metaId)
    {
        m_miniGameMeta = MetaTable.Instance.Get<minigame_data>(metaId);
        if (m_miniGameMeta is not { } game) return;
        (m_lbTitle.Text, m_lbDescription.Text) = (game.Title ?? "", game.Desc ?? "");
        m_textureGame.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_MINIGAME_PATH + game.Description_image);
        m_lbPlayerCount.Text = LocalizeText.Translation(PLAYERS, game.Match_player_count);
        m_lbPlayTime.Text = LocalizeText.Translation(MINUTES, (int)MathF.Round(game.Time_play / 60_000f));
        reward_type_value? best = (game.Rewards ?? []).Select(reward =>
            MetaTable.Instance.Get<reward_data>(reward.Reward_meta_id)?.Reward_type_value_list?.FirstOrDefault()).MaxBy(value => value?.Value ?? 0);
        m_rewardItem.Node.Active = best is not null;
        if (best is not null) m_rewardItem.Set(RewardItem.RewardTypeData.GetRewardType(best));
        ShowOpening();
    }

    /// <summary>The P key does the same as the start button, while the button is visible and the player isn't typing.</summary>
    protected override void Update()
    {
        base.Update();
        if (Input.KeyPressed("P") && !Input.Writing && m_btnStart.Active && Node.GetAbove<UIBase2D>() is { IsHide: false }
            && UIManager.Instance?.IsOpenPopup() == false) OnClickStart();
    }
}
