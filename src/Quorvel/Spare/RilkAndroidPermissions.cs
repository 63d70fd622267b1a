/*
 * Holds Android's own permission names, which must match the platform's letter for letter.
 */
namespace Quorvel;

public static class RilkAndroidPermissions
{
    public const string CAMERA = "android.permission.CAMERA", READ_EXTERNAL_STORAGE = "android.permission.READ_EXTERNAL_STORAGE",
        WRITE_EXTERNAL_STORAGE = "android.permission.WRITE_EXTERNAL_STORAGE";
}
