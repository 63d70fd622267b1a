/*
 * Writes four text files under licences/: a list of what the game is built with, and the Apache,
 * zlib and MIT texts that the list points to. Make hands them to Output one by one; the list is a
 * constant here, while Read takes the licence texts from JSON in an npm package. The MIT text is
 * filled with the names of what lies within raylib before it is written. File names stand both in
 * the Libraries text and in Make, so the two must be changed together.
 */
using System.Text.Json;
using Studio.Letters;

namespace Studio.Data;

/// <summary>What the game is built with, and on which terms it is given away. ./package lays .NET's own licences beside these.</summary>
static class Licences
{
    /// <summary>
    /// Pinned to one version, because Make relies on the exact wording of the MIT text in it.
    /// </summary>
    static readonly NpmPackage texts = new("spdx-license-list", "6.12.0");

    /// <summary>
    /// The indent of the closing quotes is stripped from each line. The empty last line makes the
    /// file end with a line break, since a raw string leaves out the break before its closing
    /// quotes.
    /// </summary>
    const string Libraries = """
        Starleap is built with

        .NET and Microsoft.Data.Sqlite    Copyright (c) .NET Foundation and Contributors    MIT licence: dotnet.txt
        SQLitePCLRaw                      Copyright 2014-2024 SourceGear, LLC               Apache License 2.0: apache.txt
        raylib                            Copyright (c) 2013-2025 Ramon Santamaria          zlib licence: zlib.txt
            GLFW, within it               Copyright (c) 2002-2006 Marcus Geelnard
                                          Copyright (c) 2006-2019 Camilla Löwy              zlib licence: zlib.txt
            glad, within it               Copyright 2013-2020 The Khronos Group Inc.        Apache License 2.0: apache.txt
                                          Copyright (c) 2008-2018 The Khronos Group Inc.    MIT licence: raylib.txt
            dirent, within it on Windows  Copyright Kevlin Henney, 1997, 2003               its own terms: raylib.txt
            its readers of pictures, models and sounds                                      MIT licence: raylib.txt
        Raylib-cs                         Copyright (c) its contributors                    zlib licence: zlib.txt
        SQLite                            in the public domain

        The licences of its letters lie in Letters/licences, that of its instruments in Sounds/credits.txt.

        """;

    /// <summary>What lies within raylib and may only be given away with these lines. All else there asks for none: stb, miniaudio, dr_libs,
    /// sdefl, sinfl, msf_gif, jar_xm and jar_mod.</summary>
    const string WithinRaylib = """
        cgltf                Copyright (c) 2018-2021 Johannes Kuhlmann
        jsmn                 Copyright (c) 2010 Serge A. Zaitsev
        Model 3D             Copyright (C) 2020 bzt (bztsrc@gitlab)
        par_shapes           Copyright (c) 2019 Philip Rideout
        QOA                  Copyright (c) 2023, Dominic Szablewski - https://phoboslab.org
        QOI                  Copyright (c) 2021, Dominic Szablewski - https://phoboslab.org
        tinyobj_loader_c     Copyright (c) 2016-2019 Syoyo Fujita and many contributors
        vox_loader           Copyright (c) 2021 Johann Nadalutti
        """;

    /// <summary>These want their own words beside their names: khrplatform.h, which lies in glad, and dirent, which only Windows needs.</summary>
    const string InTheirOwnWords = """

        khrplatform.h

        Copyright (c) 2008-2018 The Khronos Group Inc.

        Permission is hereby granted, free of charge, to any person obtaining a copy of this software and/or
        associated documentation files (the "Materials"), to deal in the Materials without restriction, including
        without limitation the rights to use, copy, modify, merge, publish, distribute, sublicense, and/or sell
        copies of the Materials, and to permit persons to whom the Materials are furnished to do so, subject to
        the following conditions:

        The above copyright notice and this permission notice shall be included in all copies or substantial
        portions of the Materials.

        THE MATERIALS ARE PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT NOT
        LIMITED TO THE WARRANTIES OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND NONINFRINGEMENT. IN NO
        EVENT SHALL THE AUTHORS OR COPYRIGHT HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY, WHETHER
        IN AN ACTION OF CONTRACT, TORT OR OTHERWISE, ARISING FROM, OUT OF OR IN CONNECTION WITH THE MATERIALS OR
        THE USE OR OTHER DEALINGS IN THE MATERIALS.

        dirent

        Copyright Kevlin Henney, 1997, 2003. All rights reserved.

        Permission to use, copy, modify, and distribute this software and its documentation for any purpose is
        hereby granted without fee, provided that this copyright and permissions notice appear in all copies and
        derivatives.

        This software is supplied "as is" without express or implied warranty.

        """;

    [Makes("licences")]
    static void Make(Output to)
    {
        to.Text("licences/libraries.txt", Libraries);
        to.Text("licences/apache.txt", Read("Apache-2.0"));
        to.Text("licences/zlib.txt", Read("Zlib"));
        to.Text("licences/raylib.txt", Read("MIT").Replace("Copyright (c) <year> <copyright holders>", WithinRaylib) + InTheirOwnWords);
    }

    /// <summary>
    /// The name has to match a file in the package: "Zlib" leads to licenses/Zlib.json. A missing
    /// file, or JSON without licenseText, throws, and Make stops there with the earlier files
    /// already handed over.
    /// </summary>
    static string Read(string name)
    {
        using var licence = JsonDocument.Parse(File.ReadAllText(texts.Find($"licenses/{name}.json")));
        // GetString makes a string of its own, which outlives the document that using disposes of
        // on return.
        return licence.RootElement.GetProperty("licenseText").GetString() + "\n";
    }
}
