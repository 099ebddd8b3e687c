using Ardo.Options;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>An arrow of a round, with the result of the player's input.</summary>
public sealed class FunkyFunkyNote : Row<FunkyFunkyNote.eARROW>
{
    public Sprite? m_sprite;

    /// <summary>Marks the next arrow.</summary>
    public Node? m_objTarget;

    public Node? m_objSuccess, m_objFail;

    public enum eARROW
    {
        LEFT = 0,
        RIGHT = 1,
    }

    static ConfigManager.FunkyFunky Config => ConfigManager.Instance.config.minigame.funkyfunky;

    /// <summary>
    /// Shows whether the player has pressed the correct arrow, and plays a sound. The pitch for a correct arrow rises with the arrow's position in the round.
    /// </summary>
    public void ClickArrow(eARROW arrow, int index)
    {
        bool right = arrow == Data;
        SetSuccess(right);
        SetFail(!right);
        string sound = right ? $"{Config.funky_note_success_sound}{index + 1}" : Config.funky_note_fail_sound;
        SoundManager.Instance?.PlayShot(sound, 1, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true);
    }

    public void SetTiming(bool isNext) => m_objTarget?.Active = isNext;

    protected override void Show(eARROW arrow)
    {
        m_sprite?.SpriteName = arrow == eARROW.LEFT ? "icon_dance_left" : "icon_dance_right";
        SetTiming(false);
        SetSuccess(false);
        SetFail(false);
    }

    void SetSuccess(bool show) => m_objSuccess?.Active = show;

    void SetFail(bool show) => m_objFail?.Active = show;
}
