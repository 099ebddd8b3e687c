/*
 * Cuts an axis-aligned box at a point into two, four or eight boxes that together fill it. Split
 * picks the group of types, SplitInto counts through it in enum order, and AddSplitedVolume looks
 * up in Sides which half of each axis a part keeps. The parts are appended to the caller's list,
 * and their order matters: WorldPropCombineVolumes numbers them from 1 for the volume index and
 * gives an object on a shared face to the first part that contains it.
 */
using static Ardo.Builder.World.WorldPropCombineVolumes.Volume.VolumeType;

namespace Ardo.Builder.World;

public sealed partial class WorldPropCombineVolumes
{
    /// <summary>An axis-aligned box, and which part of its parent it is.</summary>
    public readonly struct Volume(Vector3 m_min, Vector3 m_max, Volume.VolumeType m_volumeType)
    {
        /// <summary>The position of each part along x, y and z: below the cut (-), above it (+), or on both sides (*).</summary>
        static readonly Dictionary<VolumeType, string> Sides = new()
        {
            [BINARY_LEFT] = "-**",
            [BINARY_RIGHT] = "+**",
            [BINARY_TOP] = "*+*",
            [BINARY_BOTTOM] = "*-*",
            [BINARY_FRONT] = "**-",
            [BINARY_BACK] = "**+",
            [QUAD_LEFT_TOP] = "-*+",
            [QUAD_RIGHT_TOP] = "+*+",
            [QUAD_LEFT_BOTTOM] = "-*-",
            [QUAD_RIGHT_BOTTOM] = "+*-",
            [OCT_LEFT_TOP_FRONT] = "-++",
            [OCT_RIGHT_TOP_FRONT] = "+++",
            [OCT_LEFT_BOTTOM_FRONT] = "--+",
            [OCT_RIGHT_BOTTOM_FRONT] = "+-+",
            [OCT_LEFT_TOP_BACK] = "-+-",
            [OCT_RIGHT_TOP_BACK] = "++-",
            [OCT_LEFT_BOTTOM_BACK] = "---",
            [OCT_RIGHT_BOTTOM_BACK] = "+--",
        };

        /// <summary>
        /// SplitInto counts through these values, so each BINARY pair and the QUAD and OCT groups
        /// must stay consecutive. Sides alone decides where a part lies: BINARY_FRONT is below the
        /// cut along z, but the OCT parts with FRONT are above it.
        /// </summary>
        public enum VolumeType
        {
            BEG,
            ROOT,
            BINARY_LEFT,
            BINARY_RIGHT,
            BINARY_TOP,
            BINARY_BOTTOM,
            BINARY_FRONT,
            BINARY_BACK,
            QUAD_LEFT_TOP,
            QUAD_RIGHT_TOP,
            QUAD_LEFT_BOTTOM,
            QUAD_RIGHT_BOTTOM,
            OCT_LEFT_TOP_FRONT,
            OCT_RIGHT_TOP_FRONT,
            OCT_LEFT_BOTTOM_FRONT,
            OCT_RIGHT_BOTTOM_FRONT,
            OCT_LEFT_TOP_BACK,
            OCT_RIGHT_TOP_BACK,
            OCT_LEFT_BOTTOM_BACK,
            OCT_RIGHT_BOTTOM_BACK,
            END,
        }

        public enum SplitType
        {
            BINARY_AXIS_X,
            BINARY_AXIS_Y,
            BINARY_AXIS_Z,
            QUAD,
            OCT,
        }

        public Vector3 Min => m_min;
        public Vector3 Max => m_max;
        public VolumeType Type => m_volumeType;
        public float SizeX => Max.X - Min.X;
        public float SizeY => Max.Y - Min.Y;
        public float SizeZ => Max.Z - Min.Z;

        /// <summary>Whether the point is in the box or on its surface.</summary>
        public bool IsContainsPosition(Vector3 point) =>
            Vector3.GreaterThanOrEqualAll(point, Min) && Vector3.LessThanOrEqualAll(point, Max);

        /// <summary>Splits the box at a point and adds the parts to the list.</summary>
        public void Split(SplitType type, Vector3 point, List<Volume> parts)
        {
            if (type == SplitType.OCT)
                SplitOct(point, parts);
            else if (type == SplitType.QUAD)
                SplitQuad(point, parts);
            else
                SplitBinary(type, point, parts);
        }

        /// <summary>
        /// The axis number selects the pair of types: BINARY_AXIS_Z is 2, and 2 * 2 steps after
        /// BINARY_LEFT comes BINARY_FRONT, followed by BINARY_BACK.
        /// </summary>
        void SplitBinary(SplitType axis, Vector3 point, List<Volume> parts) => SplitInto(BINARY_LEFT + 2 * (int)axis, 2, point, parts);

        void SplitQuad(Vector3 point, List<Volume> parts) => SplitInto(QUAD_LEFT_TOP, 4, point, parts);

        void SplitOct(Vector3 point, List<Volume> parts) => SplitInto(OCT_LEFT_TOP_FRONT, 8, point, parts);

        void SplitInto(VolumeType first, int count, Vector3 point, List<Volume> parts)
        {
            for (int i = 0; i < count; i++)
                AddSplitedVolume(first + i, point, parts);
        }

        void AddSplitedVolume(VolumeType type, Vector3 point, List<Volume> parts)
        {
            // Starts with the whole box and moves at most one face per axis. If x runs from 0 to
            // 10 and the cut is at 4, '-' gives 0 to 4, '+' gives 4 to 10 and '*' keeps 0 to 10.
            var (min, max) = (Min, Max);
            for (int axis = 0; axis < 3; axis++)
            {
                if (Sides[type][axis] == '+')
                    min[axis] = point[axis];
                else if (Sides[type][axis] == '-')
                    max[axis] = point[axis];
            }
            parts.Add(new(min, max, type));
        }
    }
}
