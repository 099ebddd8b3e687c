/*
 * Adds named clips to a character's ClipPlayer, loading each from a bundle folder chosen by job
 * and sex.
 */
using ardo_define;
using character_meta;

namespace Ardo.Assets;

// Loads animation clips of a character's class that aren't part of its model.
public sealed partial class RuntimeObjectManager
{
    public static void DynamicLoadAni(IEnumerable<string> AniList, ClipPlayer? anim, character_data? characterMeta)
    {
        if (anim.Live() is null || characterMeta is null) return;
        string job = characterMeta.JobType.ToString().ToLowerInvariant();
        // Men use the plain job folder, women one with a suffix: "abc" or "abc_female".
        string folder = characterMeta.Sex switch
        {
            sex_e.male => job,
            sex_e.female => $"{job}_{characterMeta.Sex}",
            _ => "",
        };
        foreach (string name in AniList)
        {
            string path = $"bundle/unit/pc/{folder}/animclip/{name}";
            // A clip already registered under this name is kept.
            if (Instance?.Load<AnimationClip>(path, bErrorLog: true) is { } clip && anim![name] is null)
                anim.Add(clip, name);
        }
    }
}
