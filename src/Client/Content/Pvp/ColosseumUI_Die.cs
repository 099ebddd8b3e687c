using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>Shown while the player is dead in a match: his attackers, and the time until he revives.</summary>
public sealed class ColosseumUI_Die : UIBase2D, IUIParam<ColosseumDieParam>
{
    const int BACK_IN = 77890;

    public Label m_lbCount = null!;
    public RowPool<ColosseumAttackerInfo> m_reuseGrid = null!;

    /// <summary>The list of attackers with its background.</summary>
    public Node m_objRoot = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumDie;

    /// <summary>Fills the list when the server names the attackers, which is usually after the window has opened.</summary>
    public override void Initialize() => On<Message.ColosseumAttackerCollect>(ShowAttackers);

    /// <summary>The back key does nothing, because the window closes by itself.</summary>
    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void Set(ColosseumDieParam param)
    {
        m_objRoot.Active = PvpUnits.HasAssists;
        ShowAttackers();
        StopRoutines();
        StartRoutine(coCount(param.count));
    }

    /// <summary>Hides only the list, so that the player still sees when he revives.</summary>
    [Bound]
    void OnClick_Close() => m_objRoot.Active = false;

    void ShowAttackers() => m_reuseGrid.Fill([.. PvpManager.Instance?.Processor?.getAttackerInfos ?? []]);

    IEnumerator coCount(int left)
    {
        for (double end = Clock.WallTime + left; left > 0; left = (int)Math.Round(end - Clock.WallTime))
        {
            m_lbCount.Text = LocalizeText.Translation(BACK_IN, left);
            SoundManager.Instance?.PlayShot(ConfigManager.Instance.config.minigame.minigame_sound.count_number, 1, OptionDevice.eSOUND_TYPE.eMaster,
                usePatch: true);
            yield return Wait.RealSeconds(1);
        }
        MessageSender.Instance.ColosseumAttackerClear();
        SelfClose();
    }
}
