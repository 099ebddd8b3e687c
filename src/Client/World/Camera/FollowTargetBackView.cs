namespace Ardo.World;

/// <summary>The usual view, from behind.</summary>
public sealed class FollowTargetBackView : FollowTarget;
