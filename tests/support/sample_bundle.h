/*
 * Writes a zip archive with the single entry bundle.xml into a memory buffer and returns the bytes
 * of that archive.
 */
#pragma once

#include <zip.h>

#include <initializer_list>
#include <string>

// The bytes of a bundle with empty templates of these names.
inline std::string SampleBundle(std::initializer_list<const char*> templates = {"Panel"},
                                const std::string& name = "") {
    std::string index = "<bundle format=\"1\" name=\"" + name + "\"><templates>";
    for (const char* name : templates)
        index += std::string("<object name=\"") + name + "\"/>";
    index += "</templates></bundle>";
    zip_error_t error;
    zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, &error);
    // Closing the archive gives up its reference to the buffer; this extra one keeps the buffer
    // for reading back, until zip_source_free.
    zip_source_keep(target);
    zip_t* archive = zip_open_from_source(target, ZIP_TRUNCATE, &error);
    // The index isn't copied and is read only in zip_close, so it must live until then.
    zip_file_add(archive, "bundle.xml", zip_source_buffer(archive, index.data(), index.size(), 0), 0);
    zip_close(archive);

    zip_source_open(target);
    zip_source_seek(target, 0, SEEK_END);
    std::string bytes(size_t(zip_source_tell(target)), '\0');
    zip_source_seek(target, 0, SEEK_SET);
    zip_source_read(target, bytes.data(), bytes.size());
    zip_source_close(target);
    zip_source_free(target);
    return bytes;
}
