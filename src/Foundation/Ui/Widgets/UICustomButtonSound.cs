using Ardo.Options;

namespace Ardo.Ui;

/// <summary>Plays a sound when its node is clicked, pressed or released, unless its button is disabled.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UICustomButtonSound : Component, IClick, IPress, ITouchSound
{
    const float VOLUME = 0.6f;
    const UICustomButtonSoundEnum.eSOUND_TYPE SILENT = (UICustomButtonSoundEnum.eSOUND_TYPE)(-1);

    public UICustomButtonSoundEnum.eSOUND_TYPE m_eSoundType;

    /// <summary>Path of the sound; used instead of the type if it is set.</summary>
    public string m_SoundPath = "";

    public Trigger trigger = Trigger.OnPress;
    public Button? m_btnItem;

    bool mIsOver;

    public enum Trigger
    {
        OnClick = 0,
        OnPress = 1,
        OnRelease = 2,
    }

    /// <summary>Name of the sound type. Any other name, such as "None", makes the button silent.</summary>
    string ITouchSound.Kind
    {
        get => $"{m_eSoundType}";
        set => m_eSoundType = Enum.TryParse(value, out UICustomButtonSoundEnum.eSOUND_TYPE type) ? type : SILENT;
    }

    bool CanPlay => Enabled && (m_btnItem.Live()?.isEnabled ?? true);

    public void SetType(UICustomButtonSoundEnum.eSOUND_TYPE eType) => m_eSoundType = eType;

    public void PlaySound()
    {
        string? path = m_SoundPath.Length > 0 ? m_SoundPath : SoundManager.Instance?.GetUIButtonSoundPath(m_eSoundType);
        if (path is not null) SoundManager.Instance?.PlayShot(path, VOLUME, OptionDevice.eSOUND_TYPE.eEffect, usePatch: true);
    }

    public void OnClick()
    {
        if (trigger == Trigger.OnClick && CanPlay) PlaySound();
    }

    public void OnPress(bool pressed)
    {
        if (trigger == Trigger.OnPress && pressed == mIsOver) return;
        if (trigger == Trigger.OnPress) mIsOver = pressed;
        if (trigger == (pressed ? Trigger.OnPress : Trigger.OnRelease) && CanPlay) PlaySound();
    }

    protected override void Start() => m_btnItem ??= Node.Get<Button>();
}
