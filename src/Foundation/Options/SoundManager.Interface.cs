/*
 * Finds and plays interface sounds from two sources: a fixed array for eSOUND_TYPE_UI, and a table
 * asset for button, window and keyed sounds. LoadUISoundPath has to succeed before the table's
 * lookups can return paths; until then they give null, for which PlayUISound plays nothing. Short
 * sounds go through PlayShot, which gets the clip, chooses the volume and plays on m_UIAudio,
 * while PlayNPCVoice uses that source directly.
 */
using System.Text.Json;
using Ardo.Assets;
using Ardo.Ui;

namespace Ardo.Options;

// The sounds of windows and buttons. A table maps sound types to files.
public sealed partial class SoundManager
{
    const string UISOUND_FILE_PATH = "bundle/ardo/uisound", UI_PATH = "bundle/sound/ui/";

    /// <summary>File names by <see cref="eSOUND_TYPE_UI"/>; empty for types without a sound.</summary>
    static readonly string[] s_FixedSounds =
    [
        "ui_button_ok", "ui_button_ok", "ui_button_ok", "ui_button_ok", "", "ui_window_open", "ui_window_close", "ui_clearwindow_popup",
        "ui_assignment_complete", "login_warrior", "callhorsewhistle_01_a", "pegasus_space", "ui_quest_main_on", "ui_quest_clear", "",
        "ui_ai_mode_new_challenger", "UI_Skill_Up", "item_gauntlet_equip", "ui_soul_expup", "ui_dunmere_missionsuccess",
        "ui_skillup_plate", "ui_soul_levelup", "UI_PvPMatching", "ui_item_upgrade_success", "ui_item_upgrade_fail",
    ];

    readonly Dictionary<UICustomButtonSoundEnum.eSOUND_TYPE, string> m_uiButtonDic = [];
    readonly Dictionary<UICustomButtonSoundEnum.eUISOUND_TYPE, string> m_uiOpenDic = [];

    UICustomSound? m_customSound;
    bool m_fileLoaded;

    /// <summary>
    /// Each value from 0 up is an index into s_FixedSounds, so a new type needs an entry at the
    /// same position there.
    /// </summary>
    public enum eSOUND_TYPE_UI
    {
        _None = -1,
        Click = 0,
        Select = 1,
        Ok = 2,
        Cancel = 3,
        Typing = 4,
        OpenWindow = 5,
        CloseWindow = 6,
        Login = 7,
        GameStart = 8,
        CreateCharacter = 9,
        VehicleOn = 10,
        VehicleOff = 11,
        QuestProvide = 12,
        QuestSuccess = 13,
        QuestFail = 14,
        QuestDynamicProvide = 15,
        SklllUp = 16,
        ItemEquip = 17,
        ItemExpUp = 18,
        ItemExpUp2 = 19,
        ItemLevelUp = 20,
        ItemGradeUp = 21,
        DungeonReady = 22,
        itemUpgradeSuccess = 23,
        itemUpgradeFail = 24,
    }

    /// <summary>Loads the sound table unless it has been loaded already.</summary>
    public void LoadUISoundPath()
    {
        // The flag m_fileLoaded is set only at the very end, so after a missing asset or an
        // unreadable table a later call tries again.
        if (m_fileLoaded || RuntimeObjectManager.Instance?.Load<DataAsset>(UISOUND_FILE_PATH) is not { } file) return;
        try
        {
            m_customSound = Json.Read<UICustomSound>(file.Text);
        }
        catch (JsonException e)
        {
            Log.Warning($"The table of interface sounds can't be read: {e.Message}");
        }
        if (m_customSound is not { } table) return;
        // The position of a row becomes its enum value, so reordering the table's rows would give
        // buttons each other's sounds.
        foreach ((int i, UICustomSound.UISound sound) in table.uibuttonsound.Index())
            m_uiButtonDic[(UICustomButtonSoundEnum.eSOUND_TYPE)i] = sound.path;
        foreach ((int i, UICustomSound.UISound sound) in table.uisound.Index())
            m_uiOpenDic[(UICustomButtonSoundEnum.eUISOUND_TYPE)i] = sound.path;
        m_fileLoaded = true;
    }

    public string? GetUIButtonSoundPath(UICustomButtonSoundEnum.eSOUND_TYPE type) => m_uiButtonDic.GetValueOrDefault(type);

    public string? GetUIOpenSoundPath(UICustomButtonSoundEnum.eUISOUND_TYPE type) => m_uiOpenDic.GetValueOrDefault(type);

    /// <summary>
    /// Searches only the uisound rows and takes the first match; null means that the key is not
    /// there or no table is loaded.
    /// </summary>
    public string? GetCustomUISoundPath(string key) => Array.Find(m_customSound?.uisound ?? [], sound => sound.key == key)?.path;

    /// <summary>
    /// OpenWindow is 5 and gives bundle/sound/ui/ui_window_open. Typing has an empty name, and
    /// _None, being -1, lies outside the array, so both give an empty path.
    /// </summary>
    public static string GetPathUI(eSOUND_TYPE_UI eSoundType) =>
        s_FixedSounds.ElementAtOrDefault((int)eSoundType) is { Length: > 0 } name ? UI_PATH + name : "";

    /// <summary>Plays a sound once. <paramref name="volume"/> is used only with the type eMaster.</summary>
    public AudioClip? PlayShot(string path, float volume, OptionDevice.eSOUND_TYPE eSoundType, bool usePatch)
    {
        if (Clip(path, usePatch) is not { } clip) return null;
        m_UIAudio?.PlayOnce(clip, eSoundType == OptionDevice.eSOUND_TYPE.eMaster ? GetVolume(volume) : GetVolume(eSoundType));
        return clip;
    }

    public void PlayShotUI(eSOUND_TYPE_UI eSoundType) =>
        PlayShot(GetPathUI(eSoundType), UI_VOLUME, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true);

    public void PlayUISound(string? soundPath, float fVolume)
    {
        if (!string.IsNullOrEmpty(soundPath)) PlayShot(soundPath, fVolume, OptionDevice.eSOUND_TYPE.eEffect, usePatch: true);
    }

    public void PlaySound(UICustomButtonSoundEnum.eUISOUND_TYPE eSoundType, float fVolume) =>
        PlayUISound(GetUIOpenSoundPath(eSoundType), fVolume);

    /// <summary>Plays an NPC's voice and returns its length in seconds.</summary>
    public float PlayNPCVoice(string path, bool bDialogue)
    {
        // An unavailable clip counts as a length of 0 seconds, and nothing is played.
        if (GetAudioClip(path) is not { } clip) return 0;
        // Dialogue is half as loud again as other voice lines: a voice volume of 0.6 is played at
        // 0.9.
        m_UIAudio?.PlayOnce(clip, GetVolume(OptionDevice.eSOUND_TYPE.eVoice) * (bDialogue ? 1.5f : 1));
        return clip.Length;
    }
}
