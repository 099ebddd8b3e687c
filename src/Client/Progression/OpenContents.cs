/*
 * Answers both questions by asking ContentsOpenManager, and holds no state of its own.
 */
using ardo_define;

namespace Ardo.Progression;

sealed class OpenContents : IOpenContents
{
    public bool IsShowing => ContentsOpenManager.Instance.IsContentsOpenActionPlaying();

    public bool IsOpen(DisplayUIType_e content) => ContentsOpenManager.Instance.IsOpenContentsFromUIType(content);
}
