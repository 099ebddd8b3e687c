namespace Ardo.Builder.World;

/// <summary>
/// The weighted sum of squared distances to planes, as a quadratic function of a position. The mesh simplifier uses it as the cost of moving a vertex.
/// </summary>
public struct Quadric
{
    double xx, xy, xz, xw, yy, yz, yw, zz, zw, ww;

    public void Add(Vector3 normal, double offset, double weight)
    {
        double x = normal.X;
        double y = normal.Y;
        double z = normal.Z;
        xx += weight * x * x;
        xy += weight * x * y;
        xz += weight * x * z;
        xw += weight * x * offset;
        yy += weight * y * y;
        yz += weight * y * z;
        yw += weight * y * offset;
        zz += weight * z * z;
        zw += weight * z * offset;
        ww += weight * offset * offset;
    }

    public void Add(in Quadric o)
    {
        xx += o.xx;
        xy += o.xy;
        xz += o.xz;
        xw += o.xw;
        yy += o.yy;
        yz += o.yz;
        yw += o.yw;
        zz += o.zz;
        zw += o.zw;
        ww += o.ww;
    }

    public readonly double At(Vector3 p)
    {
        double x = p.X;
        double y = p.Y;
        double z = p.Z;
        return x * (xx * x + 2 * (xy * y + xz * z + xw)) + y * (yy * y + 2 * (yz * z + yw)) + z * (zz * z + 2 * zw) + ww;
    }
}
