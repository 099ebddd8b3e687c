namespace Ardo.Builder.World;

/// <summary>Indices of the channels of a human pose. Positions are in metres, rotations in degrees.</summary>
public static class PoseChannel
{
    public const int Hips = 0;
    public const int HipsTurn = 1;
    public const int Spine = 2;
    public const int Chest = 3;
    public const int Neck = 4;
    public const int Head = 5;
    public const int RightUpperArm = 6;
    public const int RightForearm = 7;
    public const int RightHand = 8;
    public const int LeftUpperArm = 9;
    public const int LeftForearm = 10;
    public const int LeftHand = 11;
    public const int RightFoot = 12;
    public const int RightFootTurn = 13;
    public const int LeftFoot = 14;
    public const int LeftFootTurn = 15;

    /// <summary>Offset of the bowstring from its rest position towards the hand that draws it.</summary>
    public const int Bowstring = 16;

    public const int Count = 17;

    /// <summary>Names of the channels in the clip files.</summary>
    public static readonly string[] Names =
        ["hip", "hipr", "sp", "ch", "nk", "hd", "ru", "rf", "rh", "lu", "lf", "lh", "ft", "ftr", "fl", "flr", "str"];

    /// <summary>Delay of each channel behind the hips in seconds, which makes movements look natural.</summary>
    public static readonly float[] Delays =
        [0, 0, .015f, .030f, .045f, .060f, .020f, .045f, .070f, .020f, .045f, .070f, 0, 0, 0, 0, 0];
}
