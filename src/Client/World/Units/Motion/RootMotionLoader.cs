/*
 * Fills the cache of RootMotionDataManager; the returned data is dropped here.
 */
using Ardo.Assets;

namespace Ardo.World;

sealed class RootMotionLoader : IRootMotionLoader
{
    public void Load() => RootMotionDataManager.Instance.Load();
}
