/*
 * Loads animation clips by name from a folder chosen by the character's job and sex, and adds to
 * the player those whose name is still free there.
 */
using ardo_define;
using Ardo.Assets;
using character_meta;

namespace Ardo.Core;

// Clips of a player's class that its figure doesn't bring along.
public static partial class CommonFunc
{
    public static void DynamicLoadAni(IEnumerable<string> AniList, ClipPlayer? anim, character_data? characterMeta)
    {
        if (anim.Live() is null || characterMeta is null) return;
        string job = characterMeta.JobType.ToString().ToLowerInvariant();
        // A woman's clips lie in a folder of the job, an underscore and the sex, a man's under the
        // job alone.
        string folder = characterMeta.Sex switch
        {
            sex_e.male => job,
            sex_e.female => $"{job}_{characterMeta.Sex}",
            _ => "",
        };
        foreach (string name in AniList)
        {
            string path = $"bundle/unit/pc/{folder}/animclip/{name}";
            if (RuntimeObjectManager.Instance?.Load<AnimationClip>(path, bErrorLog: true) is { } clip && anim![name] is null)
                anim.Add(clip, name);
        }
    }
}
