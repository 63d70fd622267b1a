/*
 * Transforms complex samples in place: Forward reorders them and joins ever longer blocks, reading
 * the tabulated half turn of cosines and sines at a shrinking stride, and Back reuses it.
 */
namespace Studio.Sound;

/// <summary>Splits samples into frequencies and back. The size must be a power of two.</summary>
public sealed class Fourier(int size)
{
    readonly double[] cos = Enumerable.Range(0, size / 2).Select(i => Math.Cos(2 * Math.PI * i / size)).ToArray();
    readonly double[] sin = Enumerable.Range(0, size / 2).Select(i => Math.Sin(2 * Math.PI * i / size)).ToArray();

    public void Forward(double[] re, double[] im)
    {
        // j is i with its bits mirrored: at size 8, 1 pairs with 4 and 3 with 6. Each pair is
        // swapped once, when i is the smaller.
        for (int i = 1, j = 0; i < size; i++)
        {
            var bit = size >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i >= j) continue;
            (re[i], re[j]) = (re[j], re[i]);
            (im[i], im[j]) = (im[j], im[i]);
        }
        for (int half = 1, stride = size / 2; half < size; half *= 2, stride /= 2)
            for (var block = 0; block < size; block += 2 * half)
                for (int k = 0, w = 0; k < half; k++, w += stride)
                {
                    int a = block + k, b = a + half;
                    double r = re[b] * cos[w] + im[b] * sin[w], i = im[b] * cos[w] - re[b] * sin[w];
                    (re[b], im[b]) = (re[a] - r, im[a] - i);
                    (re[a], im[a]) = (re[a] + r, im[a] + i);
                }
    }

    public void Back(double[] re, double[] im)
    {
        // With the two parts exchanged Forward turns the other way round; dividing by size undoes
        // the growth of its sums.
        Forward(im, re);
        for (var i = 0; i < size; i++) (re[i], im[i]) = (re[i] / size, im[i] / size);
    }
}
